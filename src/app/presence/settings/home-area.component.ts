import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { first } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { discardChangesText } from '../../ui-kit/dialog/discard-changes-text';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HomeAreaSelectorComponent } from './home-area-selector.component';
import { RadiusClass, radiusClassOf, radiusText } from './radius';

const VERDICTS: Record<RadiusClass, { label: string; description: string }> = {
  SMALL: {
    label: $localize`:Radius|:Small`,
    description: $localize`Risk of not being detected at home reliably.`,
  },
  RECOMMENDED: {
    label: $localize`:Radius|:Recommended`,
    description: $localize`Reliable home detection with optimal radius.`,
  },
  LARGE: {
    label: $localize`:Radius|:Large`,
    description: $localize`Risk of being detected at home too early or for too long.`,
  },
};

/** Sets how far from the home a phone still counts as being there. */
@Component({
  selector: 'app-home-area',
  imports: [ButtonComponent, HomeAreaSelectorComponent, SettingsPageComponent, SvgSymbolDirective],
  templateUrl: './home-area.component.html',
  styleUrl: './home-area.component.css',
})
export class HomeAreaComponent {
  protected readonly homeFacade = inject(HomeFacade);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly goBack = injectLeave();

  protected readonly isWebView = inject(WebViewService).isWebView;
  protected readonly home = toSignal(this.homeFacade.home$);
  protected readonly hasFailed = toSignal(this.homeFacade.hasHomeLoadFailed$);
  protected readonly isLoading = signal(false);
  protected readonly drawnRadius = signal<number | undefined>(undefined);

  private readonly awayRadiusInMeters = computed(() => this.home()?.awayRadiusInMeters ?? 0);
  protected readonly modifiedAwayRadiusInMeters = computed(() => this.drawnRadius() ?? this.awayRadiusInMeters());
  protected readonly isChanged = computed(() => this.modifiedAwayRadiusInMeters() !== this.awayRadiusInMeters());
  protected readonly radiusClass = computed(() => radiusClassOf(this.modifiedAwayRadiusInMeters()));
  protected readonly radius = computed(() => radiusText(this.modifiedAwayRadiusInMeters()));
  protected readonly verdict = computed(() => VERDICTS[this.radiusClass()]);

  canDeactivate(): boolean {
    return !this.isChanged() || this.isLoading() || window.confirm(discardChangesText);
  }

  protected saveChanges(): void {
    if (this.isLoading() || !this.isChanged()) return;
    this.isLoading.set(true);
    this.homeFacade.updateAwayRadius(this.modifiedAwayRadiusInMeters());
    this.homeFacade.isUpdatingAwayRadius$.pipe(first((isUpdating) => !isUpdating)).subscribe(() => {
      this.isLoading.set(false);
      // After a failure the stored radius still differs, and the page stays for another attempt.
      if (!this.isChanged()) this.goBack();
    });
  }

  protected openAddress(): void {
    void this.stackRouter.pushRouteIfActive([this.paths.settingsPath('home/details/address')]);
  }
}
