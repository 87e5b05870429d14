/*
 * Asks for a yes or no to geofencing and moves on to the home once the answer is saved. A yes
 * first asks the system for the location permission and a no first tells the phone; both then meet
 * in updateMobileDeviceSettings, which saves the decision. A refused permission saves nothing and
 * is kept in a signal, so the user can choose again. Sharing, declining and closing each begin
 * with start(), which turns them away while isLoading is set.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { Component, DestroyRef, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { Subscription, timer } from 'rxjs';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { SignOutService } from '../../core/sign-out/sign-out.service';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { CompatibilityService } from '../../host/bridge/compatibility.service';
import type { LocationPermissionState } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelFooterComponent } from '../../ui-kit/panel/panel-footer.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { PermissionRefusedDialogComponent } from './permission-refused-dialog.component';
import { PhoneGeofencingService } from './phone-geofencing.service';

const PATIENCE_MS = 30_000;

/** Asks once for each phone whether it takes part in geofencing. */
@Component({
  selector: 'app-geofencing-selection',
  imports: [
    ButtonComponent,
    ExternalLinkDirective,
    PanelBodyComponent,
    PanelComponent,
    PanelFooterComponent,
    PanelHeaderComponent,
    PermissionRefusedDialogComponent,
  ],
  templateUrl: './geofencing-selection.component.html',
  styleUrl: './geofencing-selection.component.css',
  host: { '[class.is-page]': 'isInitialSetup', '[attr.role]': "isInitialSetup ? 'main' : null" },
})
export class GeofencingSelectionComponent {
  private readonly phone = inject(PhoneGeofencingService);
  private readonly webView = inject(WebViewService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly goTo = inject(GoToNavigator);
  private readonly analytics = inject(AnalyticsService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly signOut = inject(SignOutService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly title = $localize`Activate Geofencing`;
  /**
   * Counts as the initial setup unless the route data says otherwise, since a missing value turns
   * into true.
   */
  protected readonly isInitialSetup: boolean = inject(ActivatedRoute).snapshot.data['isInitialSetup'] ?? true;
  protected readonly osVersion = inject(AppVersionOsAndBundleService).os;
  protected readonly isDark = toSignal(inject(ColorThemeService).isDark$);
  protected readonly isLoading = signal(false);
  protected readonly isPhoneSilent = signal(false);
  protected readonly locationPermissionStatus = signal<LocationPermissionState | null>(null);
  protected readonly showCloseBtn = signal(false);
  private permissionRequest?: Subscription;

  protected onShareLocation(): void {
    if (!this.start()) return;
    // The buttons come back after a while, but an answer that follows still counts.
    const patience = timer(PATIENCE_MS).subscribe(() => {
      this.isLoading.set(false);
      this.isPhoneSilent.set(true);
    });
    // Kept so that start() can drop it. Once the buttons are back the user may choose again, and a
    // late answer to the old question must not overrule the new choice.
    this.permissionRequest = this.phone
      .requestPermission()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((state) => this.handleLocationPermissionChanged(state));
    // Ties the timer to the request, so an answer, a new start or the end of the component stops
    // it. That holds even for an answer that came at once, because adding to a closed subscription
    // tears the timer down immediately.
    this.permissionRequest.add(patience);
  }

  protected disableGeoTracking(): void {
    if (this.start()) this.phone.decline().subscribe(() => this.updateMobileDeviceSettings(false));
  }

  protected updateMobileDeviceSettings(enabled: boolean): void {
    // Set again here, because an answer that comes after the 30 seconds finds the buttons already
    // released.
    this.isLoading.set(true);
    this.phone.saveDecision(enabled).subscribe({
      next: () => this.leave(),
      complete: () => this.end(),
      error: (error: unknown) => {
        this.end();
        this.showCloseBtn.set(true);
        const reason = error instanceof HttpErrorResponse ? error.message : JSON.stringify(error);
        this.reporting.reportAsError(`Geofencing selection failed: ${reason}`);
      },
    });
    this.analytics.trackEvent('clicked', 'geofencing', { event_value: String(enabled) });
  }

  protected openDeviceSettings(): void {
    // No answer is awaited from the settings: after coming back, the user starts over with
    // onShareLocation.
    this.locationPermissionStatus.set(null);
    void this.webView.sendMessageToMobile('openSystemSettings');
  }

  protected onClose(): void {
    if (this.start()) void this.signOut.signOut();
  }

  private handleLocationPermissionChanged(state: LocationPermissionState | undefined): void {
    this.isPhoneSilent.set(false);
    // No state counts as a no, so undefined saves false and GRANTED saves true. A refusal such as
    // DENIED goes on to the lines below, which release the buttons without saving.
    if (!state || state === 'GRANTED') return this.updateMobileDeviceSettings(!!state);
    this.locationPermissionStatus.set(state);
    this.isLoading.set(false);
  }

  /** False while something else is under way. */
  private start(): boolean {
    if (this.isLoading()) return false;
    this.permissionRequest?.unsubscribe();
    this.isLoading.set(true);
    this.isPhoneSilent.set(false);
    return true;
  }

  private end(): void {
    this.isLoading.set(false);
    this.locationPermissionStatus.set(null);
  }

  private leave(): void {
    // Saving is not bound to the component, so it can finish after the user has gone elsewhere.
    // Navigating then would pull them away from there.
    if (this.destroyRef.destroyed) return;
    // Both must hold before the web view is told to close: a later question, or an app without
    // that support, goes home through the navigator.
    if (this.isInitialSetup && this.compatibility.supportsCloseAndNavigateToHome())
      this.webView.closeAndNavigate('HOME');
    // The later question lies on the stack of the home tab, and must not stay there.
    else void this.goTo.fromPanelToHome();
  }
}
