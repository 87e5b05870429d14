/*
 * Draws the banner that `BannerPriorityListService` has decided on, wrapped in an animation for
 * banners that arrive late. If the decision is `VELINO_REVERSE_TRIAL`, this place stays empty; no
 * other banner moves up, because the service has made its one choice.
 */
import { Component, inject } from '@angular/core';
import { AnimateDirective } from '../../ui-kit/floating/animate.directive';
import { disableInitialAnimation } from '../../ui-kit/floating/disable-initial-animation';
import { BannerPriorityListService } from './banner-priority-list.service';
import { HomeSlotComponent } from './home-slot.component';

/** The place at the top of the home screen for one banner. */
@Component({
  selector: 'app-banner-priority-list',
  imports: [AnimateDirective, HomeSlotComponent],
  template: `
    @if (banner(); as entry) {
      @if (entry.id !== 'VELINO_REVERSE_TRIAL') {
        <div appAnimate="bannerAnimation" [appAnimateDisabled]="isAnimationDisabled()">
          <app-home-slot [entry]="entry" />
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      width: 354px;
      margin: 0 -5px;
      padding: 0 5px;
    }
    /* Banners bring a margin of their own. A flow-root keeps it, also while no animation hides what overflows. */
    div {
      display: flow-root;
      margin-bottom: 16px;
    }
    app-home-slot {
      margin-bottom: -16px;
    }
    @media (max-width: 563px) {
      :host {
        width: 100%;
        margin: 0;
        padding: 0;
      }
    }
  `,
  host: { class: 'b-banner' },
})
export class BannerPriorityListComponent {
  /** A banner that was decided on before the screen opened is simply there. */
  protected readonly isAnimationDisabled = disableInitialAnimation();
  /**
   * The signal belongs to a service provided in root and so outlives this component. When the
   * screen is opened again, the last decision is already there.
   */
  protected readonly banner = inject(BannerPriorityListService).banner;
}
