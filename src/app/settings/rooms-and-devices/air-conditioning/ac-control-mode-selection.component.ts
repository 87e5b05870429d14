/*
 * Switches an air-conditioning control between the drivers `COMPLEX` and `CLOSED_LOOP_CONTROL`. If
 * the wanted driver is present, the choice ends in `switchDriver`; if not, it ends in
 * `restartInstallation`, which leads into the installation. The way to `CLOSED_LOOP_CONTROL`
 * passes through the `dialog` signal first, and `onSwitchToClcDriverConfirmed` then looks at the
 * control again to choose between the two. The handlers called from the template do nothing while
 * a zone update is running.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { whileBusy } from '../../../base/streams';
import { DeviceType } from '../../../core/devices/device';
import { FrimBranch, FrimInstallationService } from '../../../core/devices/frim-installation.service';
import { DriverType } from '../../../core/zones/zone';
import { ZoneFacade } from '../../../core/zones/zone.facade';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { phoneAppOnly } from '../../../ui-kit/dialog/phone-app-only';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { VideoInlineComponent } from '../../../ui-kit/media/video-inline.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { ColorThemeService } from '../../../ui-kit/theme/color-theme.service';
import { exactDegreesText } from '../../devices/offset/exact-degrees-text';
import { CurrentRoom } from '../room/current-room.service';
import { minutesText } from './thermostat-config';

/**
 * Thermostat mode or standard mode. A mode whose driver the control holds is switched on at once. The other one has to
 * be set up first, which only the phone app can do.
 */
@Component({
  selector: 'app-ac-control-mode-selection',
  imports: [
    ButtonComponent,
    ConfirmDialogComponent,
    ExternalLinkDirective,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    VideoInlineComponent,
  ],
  templateUrl: './ac-control-mode-selection.component.html',
  styleUrl: './ac-control-mode-selection.component.css',
})
export class AcControlModeSelectionComponent {
  private readonly zones = inject(ZoneFacade);
  private readonly installations = inject(FrimInstallationService);
  private readonly goTo = inject(GoToNavigator);
  private readonly page = inject(DestroyRef);
  private readonly isDark = toSignal(inject(ColorThemeService).isDark$);
  /**
   * `room` is declared further down. This works because the body of a `computed` runs on its first
   * read, when all fields are set.
   */
  private readonly control = computed(() => this.room.zoneSettings()?.zoneControl);
  private readonly setUpStandardMode = phoneAppOnly(() => this.restartInstallation('NON_THERMOSTATIC'));
  /**
   * Without an installed AC there is nothing to restart, so the user gets the `no-installation`
   * dialog instead of the question.
   */
  private readonly askToSetUpThermostatMode = phoneAppOnly(() =>
    this.dialog.set(this.room.acWithInstallation() ? 'confirm' : 'no-installation'),
  );

  protected readonly room = inject(CurrentRoom);
  /**
   * `requireSync` makes `toSignal` throw if the stream has no value at once, and in return the
   * signal is never undefined.
   */
  protected readonly isUpdating = toSignal(this.zones.isUpdatingZone$, { requireSync: true });
  protected readonly dialog = signal<'confirm' | 'no-installation' | undefined>(undefined);
  protected readonly driverType = computed(() => this.control()?.driver?.type);
  protected readonly hysteresisText = computed(() => exactDegreesText(this.control()?.driver?.hysteresis?.value));
  protected readonly minOnOffText = computed(() => minutesText(this.control()?.driver?.minOnOffTimeInSeconds));
  protected readonly video = computed(() => {
    // A driver type that is still unknown falls to the non-thermostatic video. With
    // `CLOSED_LOOP_CONTROL` and the dark theme the path ends in `thermostatic-dark.mp4`.
    const mode = this.driverType() === 'CLOSED_LOOP_CONTROL' ? 'thermostatic' : 'non-thermostatic';
    return `assets/images/settings/${mode}${this.isDark() ? '-dark' : ''}.mp4`;
  });
  protected readonly offersStandardMode = computed(() => {
    const { complexDriverPresent, wirelessRemote } = this.control() ?? {};
    // An installed AC is required in each case. Beyond that, either the driver is already there or
    // the remote is a `Uj72`: with that remote the mode is offered even when
    // `complexDriverPresent` is false.
    return !!this.room.acWithInstallation() && (complexDriverPresent || wirelessRemote?.deviceType === DeviceType.Uj72);
  });

  protected switchToComplexDriver(): void {
    if (this.isUpdating()) return;
    // This direction asks no question of its own in the `dialog` signal, unlike the switch to
    // `CLOSED_LOOP_CONTROL`.
    if (this.control()?.complexDriverPresent) this.switchDriver('COMPLEX');
    else this.setUpStandardMode();
  }

  protected switchToClcDriver(): void {
    if (this.isUpdating()) return;
    if (this.control()?.clcDriverPresent) this.dialog.set('confirm');
    else this.askToSetUpThermostatMode();
  }

  protected onSwitchToClcDriverConfirmed(): void {
    if (this.isUpdating()) return;
    if (this.control()?.clcDriverPresent) this.switchDriver('CLOSED_LOOP_CONTROL');
    else this.restartInstallation('THERMOSTATIC');
  }

  private switchDriver(type: DriverType): void {
    // The dialog closes only on success, so after a failure it can be confirmed again. The empty
    // error handler keeps RxJS from reporting the failure as unhandled.
    this.zones
      .switchActiveDriver(this.room.id(), type)
      .subscribe({ next: () => this.dialog.set(undefined), error: () => undefined });
  }

  private restartInstallation(branch: FrimBranch): void {
    const ac = this.room.acWithInstallation();
    // The AC can have gone since the dialog was opened, and without it there is no installation id
    // to send.
    if (!ac) return;
    // Leaving the page ends the subscription, so a late answer can't pull the user into the
    // installation. The `DestroyRef` is passed in because this runs outside an injection context.
    this.installations
      .branchSwitchRestart(ac.installationId, branch)
      .pipe(whileBusy(this.zones.isUpdatingZone$), takeUntilDestroyed(this.page))
      .subscribe({ next: () => void this.goTo.frimInstallation(ac.deviceSerialNumber), error: () => undefined });
  }
}
