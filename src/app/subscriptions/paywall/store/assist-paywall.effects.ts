/*
 * Turns the paywall's actions into requests to the backend services and the phone's store, and
 * their answers into new actions. Offers are loaded from the storefront and then followed until
 * the user leaves the offer pages. A purchase or a restore takes two steps: the trigger action
 * sends a question to the host app, and once that was accepted, the listen action waits for the
 * message with the outcome. A timer ends the waiting if no outcome comes. Further effects react to
 * the same actions to report, to reload the entitlement and to inform other web views, and
 * dispatch nothing.
 */
import { Injectable, inject } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Actions, createEffect, ofType } from '@ngrx/effects';
import { Action } from '@ngrx/store';
import { Observable, catchError, exhaustMap, filter, map, of, switchMap, take, takeUntil, tap, timer } from 'rxjs';
import { WebViewSyncService } from '../../../background/web-view-life/web-view-sync.service';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { LanuService } from '../../../core/skills/lanu.service';
import { loadUntilSubscribed } from '../../../core/skills/load-until-subscribed';
import { PromotionStateService } from '../../../core/skills/promotion-state.service';
import { AssistPaywallOffer } from '../../../core/skills/skills';
import { SkillsFacade } from '../../../core/skills/skills.facade';
import { StorefrontDataStateService } from '../../../core/skills/storefront-data-state.service';
import { analyticsScope } from '../../../host/analytics/analytics-scope';
import { AppVersionOsAndBundleService } from '../../../host/bridge/app-version-os-and-bundle.service';
import { MobileMessageResult, ToWeb } from '../../../host/bridge/host-messages';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { offerText, pricedOffers } from '../offers/offer-rules';
import { AssistPaywallActions as Paywall } from './assist-paywall.actions';
import { errorCodeOf, isCancellation, startPayload } from './store-messages';

const CLASS_NAME = 'AssistPaywallEffects';
/**
 * For effects that let the received action through. If they dispatched it, they would receive it
 * again and loop without end.
 */
const NO_DISPATCH = { dispatch: false } as const;
/**
 * Every trigger and listen action restarts this wait. If the host accepts a purchase after 5
 * seconds, the silence is declared 65 seconds after the trigger.
 */
const LONGEST_SILENCE_MS = 60_000;

/**
 * Any of these stops the silence timer and gets reported. A new outcome has to be added here and
 * needs its own case in reportOutcome$.
 */
const OUTCOMES = [
  Paywall.purchaseSuccess,
  Paywall.purchaseCancelled,
  Paywall.purchaseFailed,
  Paywall.restorePurchaseSuccess,
  Paywall.restorePurchaseFailed,
] as const;

/**
 * Gives undefined for an error without a message, which the payload of the failure action permits.
 */
const messageOf = (error: unknown): string | undefined => (error as { message?: string }).message;

@Injectable()
export class AssistPaywallEffects {
  private readonly actions$ = inject(Actions);
  private readonly storefront = inject(StorefrontDataStateService);
  private readonly lanu = inject(LanuService);
  private readonly webView = inject(WebViewService);
  private readonly hostApp = inject(AppVersionOsAndBundleService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly promotions = inject(PromotionStateService);
  private readonly skillsFacade = inject(SkillsFacade);
  private readonly webViewSync = inject(WebViewSyncService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly analytics = analyticsScope('assistPaywall');

  /**
   * Emits when a navigation ends at an address without a path segment sorvo or velino.
   * "/sorvo/plans" and "/velino?x=1" still count as offer pages, "/sorvoplus" does not.
   */
  private readonly offerPagesLeft$ = inject(Router).events.pipe(
    filter((event) => event instanceof NavigationEnd && !/\/(sorvo|velino)([/?]|$)/.test(event.urlAfterRedirects)),
  );

  /**
   * exhaustMap ignores further requests while the storefront is still loading. switchMap then
   * replaces the offers followed so far, so that two visits do not both deliver offers.
   */
  readonly loadPaywallOffers$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Paywall.loadPaywallOffers),
      exhaustMap(() => this.storefront.load()),
      switchMap(({ success, payload, failureReason }) =>
        success ? this.followOffers(payload) : of(Paywall.paywallOffersLoadFailed({ errorMsg: failureReason })),
      ),
    ),
  );

  readonly onPaywallOffersLoadFailed$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Paywall.paywallOffersLoadFailed),
        tap(({ type, errorMsg }) => AppLogger.warn(CLASS_NAME, type, errorMsg)()),
      ),
    NO_DISPATCH,
  );

  readonly triggerPurchase$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Paywall.triggerPurchase),
      switchMap(async ({ offer }) => {
        // Tracked before the host is asked, so attempts that the host refuses count as well.
        this.analytics.track('triggerSubscription', offer.productId);
        const reply = await this.triggerStartSubscription(offer);
        // Success here means that the host took the message, not that something was bought. A
        // missing reply counts as a failure.
        return reply?.success
          ? Paywall.listenPurchase({ offer })
          : Paywall.purchaseFailed({ offer, errorMsg: "Message to native 'startSubscription' failed" });
      }),
    ),
  );

  /**
   * exhaustMap keeps one listener at a time. When a new trigger ends the old listener, exhaustMap
   * is free again before the matching listen action arrives; otherwise it would ignore that
   * action. The silence timer does not end the listener, so a late answer still gets through.
   */
  readonly onListenPurchase$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Paywall.listenPurchase),
      exhaustMap(({ offer }) =>
        this.webView.listenToMobileMessage('onSubscriptionClosed').pipe(
          take(1),
          map((answer) => this.outcomeOf(offer, answer)),
          // A second purchase starts only when the first got no answer for long. Its answer must not go to the first.
          takeUntil(this.actions$.pipe(ofType(Paywall.triggerPurchase))),
        ),
      ),
    ),
  );

  readonly triggerRestorePurchase$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Paywall.triggerRestorePurchase),
      switchMap(async () => {
        this.analytics.track('triggerRestore');
        // Has to come before the message is sent, or it could remove the answer to this very
        // question.
        this.dropOldAnswer('onSubscriptionRestored');
        const reply = await this.webView.sendMessageToMobile('restoreSubscription');
        return reply?.success
          ? Paywall.listenRestorePurchase()
          : Paywall.restorePurchaseFailed({ errorMsg: "Message to native 'restoreSubscription' failed" });
      }),
    ),
  );

  /**
   * Works like the listener for purchases. When a new restore ends the wait, nothing is emitted,
   * so the abandoned one is not taken for a failure. An empty answer is a failure.
   */
  readonly listenRestorePurchase$ = createEffect(() =>
    this.actions$.pipe(
      ofType(Paywall.listenRestorePurchase),
      exhaustMap(() =>
        this.webView
          .listenToMobileMessage('onSubscriptionRestored')
          .pipe(take(1), takeUntil(this.actions$.pipe(ofType(Paywall.triggerRestorePurchase)))),
      ),
      map((answer) =>
        answer?.success
          ? Paywall.restorePurchaseSuccess()
          : Paywall.restorePurchaseFailed({ errorMsg: "Listening to mobile message 'onSubscriptionRestored' failed" }),
      ),
    ),
  );

  /** An answer that got lost must not lock the paywall for ever. The store itself sells no subscription twice. */
  readonly endSilence$ = createEffect(() =>
    this.actions$.pipe(
      ofType(
        Paywall.triggerPurchase,
        Paywall.listenPurchase,
        Paywall.triggerRestorePurchase,
        Paywall.listenRestorePurchase,
      ),
      switchMap(() => timer(LONGEST_SILENCE_MS).pipe(takeUntil(this.actions$.pipe(ofType(...OUTCOMES))))),
      map(() => Paywall.storeIsSilent()),
    ),
  );

  /** The user can turn to another web view before the store answers in this one. */
  readonly tellOtherWebViews$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Paywall.triggerPurchase, Paywall.triggerRestorePurchase),
        tap(() => this.webViewSync.triggerSorvoReload()),
      ),
    NO_DISPATCH,
  );

  /**
   * The phone's back button can close the paywall before the store answers, so the reload does not depend on it. After a
   * silence only the backend knows whether something was bought.
   */
  readonly reloadEntitlement$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(Paywall.purchaseSuccess, Paywall.restorePurchaseSuccess, Paywall.storeIsSilent),
        switchMap(() => loadUntilSubscribed(this.homeFacade, this.skillsFacade)),
        switchMap(() => this.skillsFacade.hasLoadedOnce$.pipe(take(1))),
        tap((holdsSkills) => {
          // Skills are loaded again where they had been loaded before, or when the web view
          // reports the settings case. Elsewhere the request is spared.
          if (holdsSkills || this.webView.checkSettingsWebViewCase()) this.skillsFacade.load();
          // Banners and popups that wait would else go on offering what was just bought.
          this.promotions.load(true);
          // The other web views were told at the trigger, before the outcome was known. This
          // second call comes after the entitlement was loaded.
          this.webViewSync.triggerSorvoReload();
        }),
      ),
    NO_DISPATCH,
  );

  /**
   * A silent store is not among the outcomes, so it is not reported here, but an answer that comes
   * later is.
   */
  readonly reportOutcome$ = createEffect(
    () =>
      this.actions$.pipe(
        ofType(...OUTCOMES),
        tap((action) => {
          // Comparing the type narrows the action, which gives the purchase cases access to offer.
          // The restore actions have none.
          switch (action.type) {
            case Paywall.purchaseSuccess.type:
              return this.analytics.track('subscriptionSuccess', offerText(action.offer));
            case Paywall.purchaseCancelled.type:
              return this.analytics.track('purchaseCancelled', offerText(action.offer));
            case Paywall.purchaseFailed.type:
              this.analytics.track('subscriptionFailed', offerText(action.offer));
              return this.warn(action.type, JSON.stringify(action.offer), action.errorCode ?? '');
            case Paywall.restorePurchaseSuccess.type:
              return this.analytics.track('restoreSuccess');
            case Paywall.restorePurchaseFailed.type:
              this.analytics.track('restoreFailed');
              return this.warn(action.type, action.errorMsg ?? '');
          }
        }),
      ),
    NO_DISPATCH,
  );

  /** The offers are fetched again after every change of the home, for as long as a page may show them. */
  private followOffers(storeData: unknown): Observable<Action> {
    // An emission without any priced plan reports a failure, but the stream goes on and a later
    // one can still deliver offers. An error ends the stream, and a new loadPaywallOffers is
    // needed to start it again. Catching it in here keeps the outer effect running.
    return this.lanu.getAssistPaywallOffers(storeData).pipe(
      map(pricedOffers),
      map((paywallOffers) =>
        paywallOffers
          ? Paywall.paywallOfferLoaded({ paywallOffers })
          : Paywall.paywallOffersLoadFailed({ errorMsg: 'No offer has a price' }),
      ),
      catchError((error: unknown) => of(Paywall.paywallOffersLoadFailed({ errorMsg: messageOf(error) }))),
      takeUntil(this.offerPagesLeft$),
    );
  }

  /**
   * Sends the offer to the host in the form that its store needs. Without such a form, as in a
   * browser, no message goes out and the caller gets a failed result, which it turns into
   * purchaseFailed.
   */
  private async triggerStartSubscription(offer: AssistPaywallOffer): Promise<MobileMessageResult | undefined> {
    const payload = startPayload(this.hostApp.os, offer);
    if (!payload) return { success: false, failureReason: 'startSubscription not supported' };
    // Before the send, as in the restore, so that the answer to this purchase cannot be dropped.
    this.dropOldAnswer('onSubscriptionClosed');
    return this.webView.sendMessageToMobile('startSubscription', payload);
  }

  /** The bridge keeps an answer that nobody heard. An old answer must not count as the outcome of a new question. */
  private dropOldAnswer(name: keyof ToWeb): void {
    this.webView.listenToMobileMessage(name, true);
  }

  /**
   * Sorts the store's answer into success, cancellation or failure. On Android, reason 1 becomes
   * purchaseCancelled and reason 3 becomes purchaseFailed with the code BILLING_UNAVAILABLE. An
   * answer of null is a failure without a code.
   */
  private outcomeOf(offer: AssistPaywallOffer, answer: ToWeb['onSubscriptionClosed'] | null): Action {
    if (answer?.success) return Paywall.purchaseSuccess({ offer });
    // Has to come before the lookup of the code, because the tables of error names contain the
    // cancellations too and would make a failure of them.
    if (isCancellation(answer?.failureReason)) return Paywall.purchaseCancelled({ offer });
    const errorCode = errorCodeOf(this.hostApp.os, answer?.failureReason);
    return Paywall.purchaseFailed({ offer, errorMsg: "'onSubscriptionClosed' failed", errorCode });
  }

  private warn(...details: string[]): void {
    // AppLogger.warn returns a function, and the warning is written when that is called.
    AppLogger.warn(CLASS_NAME, ...details)();
    this.reporting.reportAsWarning(`[${CLASS_NAME}] ${details.join(' ')}`);
  }
}
