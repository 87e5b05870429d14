/*
 * Shows how many days of free access are left, and changes its wording and its target when the
 * last week begins. The count drives the whole banner: while it is undefined nothing is rendered,
 * and isEnding is derived from it for both the text and the click. For as long as the banner
 * lives, the skills are loaded again when a panel closes or the renewal times emit.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { filter, merge } from 'rxjs';
import { quietly } from '../../base/quietly';
import { injectRenewalTimes } from '../../base/time/renewal-times';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';
import { BannerService } from '../../ui-kit/notices/banner.service';
import { PanelStateService } from '../../ui-kit/panel/panel-state.service';
import { freeAccessDaysLeft } from '../promotions';
import { BANNER_PARTS, isDismissalPrevented } from './banner-parts';

/**
 * Inclusive: 7 days left already count as ending, 8 do not.
 */
const ENDING_DAYS = 7;

/** Counts the days of a free trial of Velino. It leads to the overview, and in the last week to the offer. */
@Component({
  selector: 'app-velino-reverse-trial-banner',
  imports: [BANNER_PARTS],
  template: `
    @let days = daysLeft();
    @if (days !== undefined) {
      <app-banner
        [showCloseButton]="!preventDismissal()"
        [disabledAnimation]="false"
        (clicked)="open()"
        (closed)="banners.dismissBanner()"
      >
        @if (isEnding()) {
          <app-banner-header i18n>Your free trial ends soon</app-banner-header>
          <app-banner-description i18n>Choose a subscription to keep Velino.</app-banner-description>
        } @else {
          <app-banner-header i18n>You are trying Velino for free</app-banner-header>
          <app-banner-description i18n>See what it does for your home.</app-banner-description>
        }
        <span class="days" i18n>{days, plural, =0 {Ends today} =1 {1 day left} other {{{ days }} days left}}</span>
      </app-banner>
    }
  `,
  styles: `
    :host {
      display: block;
      max-width: 432px;
    }
    @media (max-width: 563px) {
      :host {
        max-width: none;
      }
    }
    .days {
      display: inline-block;
      margin-top: 12px;
      padding: 4px 12px;
      border-radius: var(--kvd-radius-full);
      font: var(--kvd-text-caption);
      font-weight: 600;
      background: var(--velino-gradient-20);
    }
  `,
})
export class VelinoReverseTrialBannerComponent {
  private readonly sorvo = inject(PublicSorvoService);
  private readonly openOverview = opensPanel(inject(NavigationHelper).velinoOverviewPath);
  protected readonly banners = inject(BannerService);
  protected readonly preventDismissal = isDismissalPrevented();
  protected readonly daysLeft = freeAccessDaysLeft();
  /**
   * An undefined count falls back to 0 and so reads as ending. That is not visible, because the
   * template tests for undefined first. It cannot use a plain truth test there, since 0 is a real
   * count, shown as "Ends today".
   */
  protected readonly isEnding = computed(() => (this.daysLeft() ?? 0) <= ENDING_DAYS);

  constructor() {
    // The trial may have become a subscription, in a panel or in another web view, or days may have passed.
    const skills = inject(SkillsFacade);
    const panelClosed$ = inject(PanelStateService)
      .getOpenPanelObservable()
      .pipe(filter((isOpen) => !isOpen));
    // Without a DestroyRef argument, takeUntilDestroyed needs an injection context, so this chain
    // belongs in the constructor. Without that operator the subscription would outlive the banner
    // and go on loading.
    merge(panelClosed$, injectRenewalTimes())
      .pipe(takeUntilDestroyed())
      .subscribe(() => quietly(() => skills.load()));
  }

  protected open(): void {
    // With 7 days left a click goes to the offer, with 8 to the overview. Neither dismisses the
    // banner.
    if (this.isEnding()) void this.sorvo.gotoAssistRoute();
    else this.openOverview();
  }
}
