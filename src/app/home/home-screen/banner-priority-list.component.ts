import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HOME_BANNERS, HomeSlotEntry } from '../../core/home-slots/home-slots';
import { AnimateDirective } from '../../ui-kit/floating/animate.directive';
import { disableInitialAnimation } from '../../ui-kit/floating/disable-initial-animation';
import { BannerPriorityListService } from './banner-priority-list.service';
import { HomeSlotComponent } from './home-slot.component';

/** The place at the top of the home screen for one banner. */
@Component({
  selector: 'app-banner-priority-list',
  imports: [AnimateDirective, HomeSlotComponent],
  template: `
    @if (decision(); as id) {
      <div appAnimate="bannerAnimation" [appAnimateDisabled]="isAnimationDisabled() || id === 'VELINO_REVERSE_TRIAL'">
        @if (banner(); as entry) {
          <app-home-slot [entry]="entry" />
        }
      </div>
    }
  `,
  styles: `
    :host {
      display: block;
      width: 354px;
      margin: 0 -5px;
      padding: 0 5px;
    }
    div:not(:empty) {
      margin-bottom: 16px;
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
  private readonly banners = inject(HOME_BANNERS);
  /** A banner that was decided on before the screen opened is simply there. */
  protected readonly isAnimationDisabled = disableInitialAnimation();
  protected readonly decision = toSignal(inject(BannerPriorityListService).displayableBanner$);

  protected readonly banner = computed((): HomeSlotEntry | undefined => {
    const chosen = this.banners.find(({ id }) => id === this.decision());
    return chosen?.load && { id: chosen.id, visible: signal(true), load: chosen.load };
  });
}
