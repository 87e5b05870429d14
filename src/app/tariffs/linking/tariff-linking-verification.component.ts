/*
 * Verifies the token from the query as soon as the component is created, and offers one main
 * action that fits the outcome. Each new token, and each retry, runs verify again and replaces the
 * run before it; the state signal holds the latest result. Titles, button labels and actions of
 * failures come together from failureOf, so they cannot drift apart. After a success, onboarding
 * goes on to create a home from the delivered address, while the settings just close.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Observable, Subject, distinctUntilChanged, map, of, startWith, switchMap } from 'rxjs';
import { HomeAddress } from '../../core/home/home';
import { TariffLinkingHomeSetupService } from '../../core/home-setup/tariff-linking-home-setup.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { TariffFeaturesFacade } from '../../core/tariffs/tariff-features.facade';
import { injectLeave } from '../../host/navigation/leave';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../ui-kit/buttons/loading-spinner.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';
import { CompleteAccountLinkingErrorCase as ErrorCase, LinkingStepState } from './linking-results';
import { TariffLinkingApiService } from './tariff-linking-api.service';
import { TARIFF_LINKING_FLOW } from './tariff-linking-flow';

type State = LinkingStepState<{ homeAddress?: HomeAddress | null }>;

/** The title of a failure, and its main way on. */
interface Failure {
  title: string;
  button: string;
  act(): unknown;
}

/** Where the link of the e-mail leads. It completes the linking, and gives a new user a home. */
@Component({
  selector: 'app-tariff-linking-verification',
  imports: [ButtonComponent, ExternalLinkDirective, LoadingSpinnerComponent, MessagePageComponent],
  providers: [TariffLinkingHomeSetupService],
  templateUrl: './tariff-linking-verification.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    app-loading-spinner {
      --color: var(--color-text-secondary);
      --size: 36px;
      --thickness: 3px;

      display: grid;
      margin: 25vh auto 0;
    }
  `,
})
export class TariffLinkingVerificationComponent {
  private readonly api = inject(TariffLinkingApiService);
  private readonly features = inject(TariffFeaturesFacade);
  private readonly homeSetup = inject(TariffLinkingHomeSetupService);
  private readonly signOutService = inject(SignOutService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly paths = inject(NavigationHelper);
  private readonly flow = inject(TARIFF_LINKING_FLOW);
  /**
   * Like the services and the flow above, this must be initialized before state: toSignal
   * subscribes at once, and verify already uses them during construction.
   */
  private readonly retries = new Subject<void>();

  protected readonly ErrorCase = ErrorCase;
  protected readonly isOnboarding = this.flow.context === 'onboarding';
  protected readonly isCreatingHome = this.homeSetup.isEntering;
  protected readonly primaryButtonSuccessTitle = this.isOnboarding ? $localize`Create home` : $localize`Done`;
  protected readonly onClose = injectLeave(() =>
    this.isOnboarding ? this.paths.homeSetupPath('asset-selection') : this.paths.electricityTariffSettingsPath(),
  );

  /** In the phone app a second link can arrive while the page is open. */
  protected readonly state = toSignal(
    this.route.queryParamMap.pipe(
      map((query) => query.get('token')),
      distinctUntilChanged(),
      switchMap((token) =>
        this.retries.pipe(
          startWith(undefined),
          switchMap(() => this.verify(token)),
        ),
      ),
    ),
    { requireSync: true },
  );

  /**
   * Undefined while loading and after a success. The signals below then fall back to the case
   * without a code, so they say something only when state is ERROR.
   */
  protected readonly error = computed(() => {
    const state = this.state();
    return state.type === 'ERROR' ? state.error : undefined;
  });
  protected readonly isGenericError = computed(() => !this.error()?.errorCase);
  protected readonly obfuscatedKivoUserEmail = computed(() => this.error()?.obfuscatedKivoUserEmail);
  private readonly failure = computed(() => this.failureOf(this.error()?.errorCase));
  protected readonly errorTitle = computed(() => this.failure().title);
  protected readonly primaryButtonTitle = computed(() => this.failure().button);

  protected onPrimaryButtonClick(): void {
    // Read once, before the action runs. A retry sets the signal back to LOADING synchronously,
    // but the checks below still judge the state that was clicked. During LOADING a click does
    // nothing.
    const state = this.state();
    if (state.type === 'ERROR') this.failure().act();
    if (state.type !== 'SUCCESS') return;
    if (this.isOnboarding) this.createHome(state.homeAddress);
    else this.onClose();
  }

  protected goToEnterCustomerNumber(): void {
    this.replaceBy('../customer-number');
  }

  /**
   * Emits synchronously in both branches, an error or LOADING first, which the requireSync of
   * state depends on. Without a first value, creating the component would throw.
   */
  private verify(token: string | null): Observable<State> {
    // A missing or empty token is answered without a request. It ends in the default case of
    // failureOf, where the user can request a new link.
    if (!token) return of({ type: 'ERROR', error: { errorCase: ErrorCase.TokenUnreadable } });
    return this.api.verifyToken(token).pipe(
      map((result): State => {
        // Also after a failure: an earlier try may have linked the account, although its answer was lost.
        this.features.updateFeatures();
        if (!('tag' in result)) return { type: 'ERROR', error: result };
        // The number has served its purpose, so a later linking in the same flow starts with an
        // empty field.
        this.flow.customerNumber.set('');
        return { type: 'SUCCESS', homeAddress: result.homeAddress };
      }),
      startWith<State>({ type: 'LOADING' }),
    );
  }

  /**
   * Maps a code to its title, label and action. Only a failure without a code offers a retry, as
   * repeating the same token would not change a refusal. TokenUnreadable and codes that are not
   * known here share the default case.
   */
  private failureOf(errorCase?: ErrorCase): Failure {
    const act = () => this.goToEnterCustomerNumber();
    switch (errorCase) {
      case undefined:
        return {
          title: $localize`The link could not be checked`,
          button: $localize`Try again`,
          // Verifies the same token again. The query has not changed, and distinctUntilChanged
          // would hold back a repeated token, so the retry needs its own trigger.
          act: () => this.retries.next(),
        };
      case ErrorCase.KelbrixAccountAlreadyLinked:
        return { title: $localize`Customer number already linked`, button: $localize`Enter customer number`, act };
      case ErrorCase.KivoAccountAlreadyLinked:
        return {
          title: $localize`Your account is already linked`,
          button: $localize`Continue`,
          // A new user still needs a home, and only the first answer told its address.
          act: () => (this.isOnboarding ? this.replaceBy(this.paths.homeSetupPath('home-name')) : this.onClose()),
        };
      case ErrorCase.TokenAccountMismatch:
        return {
          title: $localize`This link is for another account`,
          button: $localize`Sign out`,
          act: () => this.signOutService.signOut(),
        };
      case ErrorCase.TokenExpired:
        return { title: $localize`This link has expired`, button: $localize`Request new link`, act };
      default:
        return { title: $localize`This link does not work`, button: $localize`Request new link`, act };
    }
  }

  /** The home lies where the electricity is delivered. */
  private createHome(address?: HomeAddress | null): void {
    // Address and geolocation are set together, so that no coordinates of an earlier address
    // remain beside the new one. Without an address, both stay as they are.
    if (address) Object.assign(this.homeSetup, { address, geolocation: undefined });
    // A blank name falls back to the default: "  Loft " becomes "Loft", and "   " becomes the
    // localized "Home".
    this.homeSetup.homeName = this.homeSetup.homeName?.trim() || $localize`Home`;
    // Name and address must be in place by now, because saveHomeDetails is called right here and
    // its result is handed to enter.
    this.homeSetup.enter(this.homeSetup.saveHomeDetails());
  }

  private replaceBy(path: string): void {
    // Replaces the history entry, so that going back does not lead to the verification page and
    // its used token.
    void this.stackRouter.replaceRouteIfActive([path], { relativeTo: this.route, replaceUrl: true });
  }
}
