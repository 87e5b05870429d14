/*
 * Picks at most one action for the room and renders it as a link or a button. The room and its
 * state come in from the parent, and the two buttons call the shared AcRoomService, which does the
 * work. With no action the host still keeps its minimum height, so the layout around it does not
 * jump.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { airConditioningOfflineArticle } from '../../ui-kit/behaviours/help-center-article-links';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { tookOver } from '../room-control/took-over';
import { AcRoom } from './ac-room';
import { AcRoomUiState } from './ac-room-ui-state';
import { AcRoomService } from './ac-room.service';

/** What an air-conditioned room needs most now, if anything. */
@Component({
  selector: 'app-ac-room-details-action-btn',
  imports: [ButtonComponent, ExternalLinkDirective, SvgSymbolDirective],
  template: `
    @switch (action()) {
      @case ('TROUBLESHOOT') {
        <a kivoButton="secondary" appExternalLink target="_blank" rel="noopener" i18n [href]="article"
          >Troubleshooting</a
        >
      }
      @case ('RESUME_SCHEDULE') {
        <button kivoButton type="button" [disabled]="isLoading() || isNew()" (click)="acRooms.resumeSchedule()">
          <svg appSvgSymbol="smart-schedule-resume" appSvgSize="20px" aria-hidden="true"></svg>
          <span i18n>Resume Schedule</span>
        </button>
      }
      @case ('CANCEL_OPEN_WINDOW') {
        <button
          kivoButton
          type="button"
          i18n="An open window"
          [disabled]="isLoading() || isNew()"
          (click)="acRooms.setOpenWindow(false)"
        >
          Cancel
        </button>
      }
    }
  `,
  styles: ':host { display: block; min-height: 48px; }',
})
export class AcRoomDetailsActionBtnComponent {
  protected readonly acRooms = inject(AcRoomService);

  readonly room = input.required<AcRoom>();
  readonly roomUiState = input.required<AcRoomUiState>();
  readonly isLoading = input(false);
  /**
   * The order is the priority. An offline room gets the help link even if it has an overlay, and
   * an overlay wins over an open window, so cancelling the open window is offered just when there
   * is no overlay.
   */
  protected readonly action = computed(() => {
    if (this.roomUiState() === 'OFFLINE') return 'TROUBLESHOOT';
    if (this.room().overlay) return 'RESUME_SCHEDULE';
    return this.roomUiState() === 'OPEN_WINDOW' ? 'CANCEL_OPEN_WINDOW' : undefined;
  });
  /**
   * Works on the action and disables both buttons together with isLoading; the help link ignores
   * it.
   */
  protected readonly isNew = tookOver(this.action);
  protected readonly article = airConditioningOfflineArticle();
}
