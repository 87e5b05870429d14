import { Component, DestroyRef, computed, inject, output, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, of, switchMap, tap } from 'rxjs';
import { serverValue } from '../../base/server-value';
import { firstWithin } from '../../base/streams';
import type { LocationPermissionState } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { PermissionRefusedDialogComponent } from '../opt-in/permission-refused-dialog.component';
import { PhoneGeofencingService } from '../opt-in/phone-geofencing.service';

/** The user may have to go through the system's settings before the phone answers. */
const PERMISSION_WAIT_MS = 60_000;

/** The geofencing settings of the phone in the user's hand. */
@Component({
  selector: 'app-this-phone-settings',
  imports: [
    ButtonComponent,
    ExternalLinkDirective,
    ListComponent,
    ListItemComponent,
    PermissionRefusedDialogComponent,
    SvgSymbolDirective,
    SwitchRowComponent,
  ],
  templateUrl: './this-phone-settings.component.html',
  styles: 'button { align-self: start; }',
  host: { class: 'settings-stack' },
})
export class ThisPhoneSettingsComponent {
  readonly wifiDetectionOpened = output();

  private readonly phone = inject(PhoneGeofencingService);
  private readonly webView = inject(WebViewService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly helpArticle = this.webView.isOperatingSystem('ANDROID')
    ? 'optimalGeofencingSettingsAndroid'
    : 'optimalGeofencingSettingsIOS';
  protected readonly stored = signal<boolean | undefined>(undefined);
  protected readonly problem = signal<'load' | 'silence' | null>(null);
  protected readonly refusal = signal<LocationPermissionState | null>(null);
  protected readonly geoTrackingEnabled = serverValue(
    () => !!this.stored(),
    (enabled) => this.toggleGeoTracking(enabled),
    { reload: () => this.loadStored() },
  );
  protected readonly isLoading = computed(() => this.stored() === undefined || this.geoTrackingEnabled.busy());
  protected readonly isTakingPart = computed(() => this.geoTrackingEnabled.shown() && !this.isLoading());

  constructor() {
    this.load();
    this.phone.changes$.pipe(takeUntilDestroyed()).subscribe((enabled) => this.stored.set(enabled));
  }

  protected load(): void {
    this.problem.set(null);
    this.loadStored()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ error: () => this.problem.set('load') });
  }

  private loadStored(): Observable<unknown> {
    return this.phone.loadSetting().pipe(tap((enabled) => this.stored.set(enabled)));
  }

  protected openDeviceSettings(): void {
    this.refusal.set(null);
    void this.webView.sendMessageToMobile('openSystemSettings');
  }

  private toggleGeoTracking(enabled: boolean): Observable<unknown> {
    this.problem.set(null);
    // The phone stops reporting only once the home knows, because after a failure the switch is on again.
    if (!enabled) return this.phone.saveDecision(false).pipe(switchMap(() => this.phone.decline()));
    return firstWithin(this.phone.requestPermission(), PERMISSION_WAIT_MS, undefined).pipe(
      switchMap((state) => {
        if (state === 'GRANTED') return this.phone.saveDecision(true);
        if (state) this.refusal.set(state);
        else this.problem.set('silence');
        return of(false);
      }),
    );
  }
}
