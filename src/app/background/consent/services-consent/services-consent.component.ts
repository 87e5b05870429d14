/*
 * Lets the user accept a partner's services as a whole or choose the optional part, then stores
 * the choice. Three signals decide which view is open and where the left button leads: the
 * settings, the details, and whether Back leaves the route. The switch is a draft that starts from
 * the stored consent. Both `accept` and `save` end in `submit`, which sends the draft, reports
 * success and returns to the overview with the draft reset.
 */
import { Component, computed, effect, inject, input, output, signal } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { finalize, switchMap } from 'rxjs';
import { PartnersService } from '../../../core/care/partners.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { HomeService } from '../../../core/home/home.service';
import { AnalyticsService } from '../../../host/analytics/analytics.service';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { PanelHeaderButtonType } from '../../../ui-kit/panel/panel-header-button-type';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';

const EVENTS = 'serviceConsents';

/** The partner's service agreement, with boiler diagnostics as its optional part. */
@Component({
  selector: 'app-services-consent',
  imports: [ButtonComponent, ListComponent, MessagePageComponent, SwitchRowComponent],
  templateUrl: './services-consent.component.html',
  styleUrl: './services-consent.component.css',
})
export class ServicesConsentComponent {
  private readonly homeService = inject(HomeService);
  private readonly homeFacade = inject(HomeFacade);
  private readonly partnersService = inject(PartnersService);
  private readonly analytics = inject(AnalyticsService);
  private readonly stackRouter = inject(StackRouter);

  readonly partnerName = input.required<string>();
  readonly isCloseable = input(true);
  readonly showAcceptButton = input(true);
  /** The overview has a back button also where there are no stacks. That button emits `closed`. */
  readonly hasBackButton = input(false);
  /** The page stands beside the settings menu, not in a panel. */
  readonly isEmbedded = input(false);
  /** Saved, with the position of the switch. */
  readonly continued = output<boolean>();
  readonly closed = output<void>();

  protected readonly partner = toSignal(
    toObservable(this.partnerName).pipe(switchMap((name) => this.partnersService.getPartner(name))),
  );
  private readonly home = toSignal(this.homeFacade.home$);
  /**
   * Counts only for the partner on show: a consent given to 'KALDERO' reads as false for 'FIXORA'.
   * A missing home or an empty list of additional consents gives false too.
   */
  private readonly storedConsent = computed(() => {
    const granted = this.home()?.consentGranted;
    return granted?.partner === this.partnerName() && !!granted.additionalConsents?.length;
  });

  /**
   * The draft position of the switch, which reaches the backend only through `submit`.
   */
  protected readonly consentGranted = signal(false);
  protected readonly showSettings = signal(false);
  protected readonly showBoilerDiagnosticsServiceDetails = signal(false);
  /**
   * True while the overview is open and a route lies beneath it. It must be false in the settings,
   * where Back leads to the overview.
   */
  protected readonly showBackToSettingsOverview = signal(this.stackRouter.canPop());
  protected readonly isSubmitting = signal(false);

  /**
   * Settings and details always have Back. The overview has Back if it can pop a route or the
   * parent asks for it, otherwise Close or no button.
   */
  protected readonly leftButton = computed((): PanelHeaderButtonType | undefined => {
    const isOverview = !this.showSettings() && !this.showBoilerDiagnosticsServiceDetails();
    if (!isOverview || this.showBackToSettingsOverview() || this.hasBackButton()) return 'BACK';
    return this.isCloseable() ? 'CLOSE' : undefined;
  });

  constructor() {
    // Runs again only when the stored value changes, so a home that arrives anew with the same
    // consent leaves an unsaved switch alone.
    effect(() => this.consentGranted.set(this.storedConsent()));
  }

  protected accept(): void {
    this.track(this.showSettings() ? 'acceptedServiceAgreement' : 'acceptedEnergyAndComfortServices');
    // Must come before `submit`, which reads the switch. Accepting therefore grants the optional
    // part even if the switch was off.
    this.consentGranted.set(true);
    this.submit();
  }

  protected save(): void {
    this.track('savedSelection', this.consentGranted());
    this.submit();
  }

  protected openSettings(): void {
    this.showSettings.set(true);
    // Otherwise the left button would pop the route instead of going back to the overview.
    this.showBackToSettingsOverview.set(false);
    this.track('openedSettings');
  }

  protected openDetails(): void {
    this.showSettings.set(false);
    this.showBoilerDiagnosticsServiceDetails.set(true);
    this.track('openedBoilerDiagnosticsDetails');
  }

  protected toggle(isOn: boolean): void {
    this.consentGranted.set(isOn);
    this.track('consentToggled', isOn);
  }

  protected leftButtonClicked(): void {
    // A running request brings the overview back by itself when it ends, so clicks are ignored
    // until then.
    if (this.isSubmitting()) return;
    if (this.leftButton() === 'CLOSE') return this.closed.emit();
    // The order matters: a route that can be popped comes before the views in here. An overview
    // that has Back only through `hasBackButton` emits `closed`, and what remains is the details
    // view, which returns to the settings.
    if (this.showBackToSettingsOverview()) return void this.stackRouter.popRouteIfActiveOrHistoryBack();
    if (this.showSettings()) return this.backToOverview();
    if (!this.showBoilerDiagnosticsServiceDetails()) return this.closed.emit();
    this.showBoilerDiagnosticsServiceDetails.set(false);
    this.showSettings.set(true);
  }

  private backToOverview(): void {
    this.showSettings.set(false);
    this.showBackToSettingsOverview.set(this.stackRouter.canPop());
    // Drops a choice that was not saved.
    this.consentGranted.set(this.storedConsent());
  }

  private submit(): void {
    // Taken once, so the request, the emitted value and the facade agree even if the switch moves
    // while the request runs.
    const isGranted = this.consentGranted();
    const partner = this.partnerName();
    this.isSubmitting.set(true);
    (isGranted
      ? this.homeService.grantRemoteMonitoringConsent(partner)
      : this.homeService.removeRemoteMonitoringConsent(partner)
    )
      .pipe(
        finalize(() => {
          this.isSubmitting.set(false);
          this.backToOverview();
        }),
      )
      .subscribe({
        next: () => {
          this.continued.emit(isGranted);
          this.homeFacade.updateRemoteMonitoringConsentGrant(isGranted);
        },
        // Keeps RxJS from reporting the error as unhandled; `finalize` still restores the
        // overview.
        error: () => undefined,
      });
  }

  private track(event: string, boilerDiagnostics?: boolean): void {
    // Compared with `undefined` because `false` is a real value: `toggle(false)` sends `{
    // boiler_diagnostics: false }`, while `openSettings` sends no parameters.
    const parameters = boilerDiagnostics === undefined ? undefined : { boiler_diagnostics: boilerDiagnostics };
    this.analytics.trackEvent(event, EVENTS, parameters);
  }
}
