import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatFigure } from '../../base/format-number';
import { assistDisplayName } from '../../core/skills/home-skills';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { EnergySavingsReport } from './energy-savings-report';

@Component({
  selector: 'app-total-savings-card',
  imports: [CardComponent, CardTitleComponent, ExternalLinkDirective, SkeletonBoneComponent],
  templateUrl: './total-savings-card.component.html',
  styleUrl: './total-savings-card.component.css',
})
export class TotalSavingsCardComponent {
  readonly isLoading = input.required<boolean>();
  readonly esr = input<EnergySavingsReport>();
  readonly homeHasAssist = input.required<boolean>();

  protected readonly assistName = assistDisplayName();
  protected readonly isDark = toSignal(inject(ColorThemeService).isDark$);
  protected readonly total = computed(() => {
    const percent = this.esr()?.totalSavingsInPercent;
    return percent ? formatFigure(percent, { maximumFractionDigits: 1 }) : undefined;
  });
}
