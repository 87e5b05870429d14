/*
 * Tells a home that has a subscription how it holds it and until when. The parent passes in the
 * record and the state worked out from it, and the signals here derive the dates, the partner's
 * name and whether the plan belongs to the other system's store. The settings page shares that
 * last test to decide whether it can offer to unsubscribe.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { addDays } from 'date-fns';
import { catchError, of } from 'rxjs';
import { toDateTime } from '../../base/time/date-time';
import { formattedDate } from '../../base/time/format-date';
import { PartnersService } from '../../core/care/partners.service';
import { HomeFacade } from '../../core/home/home.facade';
import { assistDisplayName } from '../../core/skills/home-skills';
import { SorvoSkill } from '../../core/skills/skills';
import { WebViewService } from '../../host/bridge/web-view.service';
import { AssistUiState } from './assist-ui-state';
import { SubscriptionRenewalTextComponent, SubscriptionStatusComponent } from './subscription-status';

/**
 * A record without a store is not sold elsewhere, and a store other than 'apple' is taken for
 * Android's. On an Android phone, 'google' gives false and 'apple' gives true.
 */
export const isSoldElsewhere = ({ store }: SorvoSkill, webView: WebViewService): boolean =>
  !!store && !webView.isOperatingSystem(store === 'apple' ? 'IOS' : 'ANDROID');

/** How the home holds the subscription, and until when. */
@Component({
  selector: 'app-assist-active-details',
  imports: [SubscriptionRenewalTextComponent, SubscriptionStatusComponent],
  templateUrl: './active-details.component.html',
  styles: `
    .grant {
      padding: 16px;
      border-radius: var(--kvd-radius-m);
      background: var(--color-background-secondary-lvl-0);
    }
  `,
  host: { class: 'settings-section' },
})
export class ActiveDetailsComponent {
  readonly sorvoDetails = input.required<SorvoSkill>();
  readonly zvUiState = input.required<AssistUiState | undefined>();

  private readonly webView = inject(WebViewService);
  private readonly home = toSignal(inject(HomeFacade).home$);
  /**
   * A signal made from a failed stream throws at each read, so a failure becomes undefined here
   * and partnerName falls back on the key.
   */
  private readonly partners = toSignal(inject(PartnersService).partners$.pipe(catchError(() => of(undefined))));

  protected readonly assistName = assistDisplayName();
  protected readonly subscriptionActive = computed(() => this.sorvoDetails().status === 'ACTIVE');
  protected readonly isDifferentStore = computed(() => isSoldElsewhere(this.sorvoDetails(), this.webView));
  protected readonly lastDay = computed(() => formattedDate(this.sorvoDetails().expirationDate, 'LL'));
  /**
   * For an expiry on 31 December 2025 this is 1 January 2026, the day on which a free trial turns
   * into the paid plan.
   */
  protected readonly dayAfter = computed(() =>
    formattedDate(addDays(toDateTime(this.sorvoDetails().expirationDate), 1), 'LL'),
  );

  protected readonly partner = computed(() => this.home()?.partner);
  /**
   * A partner missing from the list appears under its key, and a home without one gives an empty
   * text. The key compared here needs no list at all.
   */
  protected readonly partnerName = computed(() => {
    const partner = this.partner() ?? '';
    return partner === 'ZV_12M_SELVORA' ? 'Selvora' : (this.partners()?.[partner]?.shortName ?? partner);
  });
}
