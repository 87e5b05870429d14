import { Component, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { airConditioningOfflineArticle } from '../../ui-kit/behaviours/help-center-article-links';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';

/** What an air-conditioned room needs most now, if anything. */
@Component({
  selector: 'app-ac-room-details-action-btn',
  imports: [ButtonComponent, ExternalLinkDirective, SvgSymbolDirective],
  template: `
    @if (roomUiState() === 'OFFLINE') {
      <a kivoButton="secondary" appExternalLink target="_blank" rel="noopener" i18n [href]="article">Troubleshooting</a>
    } @else if (room().overlay) {
      <button kivoButton type="button" [disabled]="isLoading()" (click)="acRooms.resumeSchedule()">
        <svg appSvgSymbol="smart-schedule-resume" appSvgSize="20px" aria-hidden="true"></svg>
        <span i18n>Resume Schedule</span>
      </button>
    } @else if (roomUiState() === 'OPEN_WINDOW') {
      <button
        kivoButton
        type="button"
        i18n="An open window"
        [disabled]="isLoading()"
        (click)="acRooms.setOpenWindow(false)"
      >
        Cancel
      </button>
    }
  `,
  styles: ':host { display: block; min-height: 48px; }',
})
export class AcRoomDetailsActionBtnComponent {
  protected readonly acRooms = inject(AcRoomService);

  readonly room = input.required<AcRoom>();
  readonly roomUiState = input.required<AcRoomUiState>();
  readonly isLoading = input(false);
  protected readonly article = airConditioningOfflineArticle();
}
