/*
 * Prepares a device while the step opens and sends it down one of several routes when the user
 * confirms. The constructor needs stored registration info for the serial number: with it, the
 * Lumo connection status and a prepared home setup are requested, without it the step is left.
 * confirm waits for the search for a setup, then chooses between Lumo registration, bridge
 * replacement, air conditioning and plain addition. Busy state and failure dialogs belong to the
 * step's own AddDeviceProcessingService, whose signals the routes share.
 */
import { Component, DestroyRef, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, finalize, map, of, tap, timer } from 'rxjs';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { addDeviceProductImagePath } from '../../../core/devices/add-device-images';
import {
  isAirConditioningControl,
  isLumoDevice,
  isThreadBorderRouterDevice,
} from '../../../core/devices/device-models';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { FrimInstallationService } from '../../../core/devices/frim-installation.service';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { CompatibilityService } from '../../../host/bridge/compatibility.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { AppRequiredDialogComponent } from '../../../ui-kit/dialog/app-required-dialog.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { StoreLinksComponent } from '../../../ui-kit/dialog/store-links.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { productName } from '../../../ui-kit/temperature/product-name';
import { HomeLumoConnectionStatus } from '../backend/crumbo-records';
import { CrumboService, emptyOnFailure, failureText } from '../backend/crumbo.service';
import { RegistrationInfoStorageService } from '../codes/registration-info-storage.service';
import { AddDeviceStep } from '../frame/add-device-step';
import { AddDeviceService } from '../frame/add-device.service';
import { injectHomeBridge } from '../frame/home-bridge';
import { AddDeviceProcessingService } from './add-device-processing.service';
import { isBridgeReplacement } from './bridge-replacement';

/** Shows the device that a code belongs to, and adds it or hands it to the flow that does. */
@Component({
  selector: 'app-device-found',
  imports: [
    AppRequiredDialogComponent,
    ButtonComponent,
    ConfirmDialogComponent,
    MessagePageComponent,
    StoreLinksComponent,
  ],
  providers: [AddDeviceProcessingService],
  templateUrl: './device-found.component.html',
  styles: 'app-store-links { margin-top: 16px; }',
})
export class DeviceFoundComponent extends AddDeviceStep {
  private readonly CLASS_NAME = 'DeviceFoundComponent';
  private readonly crumbo = inject(CrumboService);
  private readonly processing = inject(AddDeviceProcessingService);
  private readonly addDeviceService = inject(AddDeviceService);
  private readonly frimInstallations = inject(FrimInstallationService);
  private readonly compatibility = inject(CompatibilityService);
  private readonly reporting = inject(KibanaReportingService);
  private readonly life = inject(DestroyRef);
  private readonly isLumoHome = toSignal(inject(IS_LINE_LUMO));
  private readonly devices = toSignal(inject(DeviceFacade).devices$);
  private readonly bridge = injectHomeBridge();
  private readonly storage = inject(RegistrationInfoStorageService);
  /**
   * Loaded once: handedOver may remove the stored entry later, while this field keeps what was
   * read. The empty object stands for a missing code.
   */
  private readonly code = this.storage.loadCode(this.serialNumber) ?? {};
  private readonly isTbr = isThreadBorderRouterDevice(this.deviceType);
  private readonly homeLumoConnectionStatus = signal<HomeLumoConnectionStatus | undefined>(undefined);
  /**
   * A plain field is enough, since it is read on a press and confirm does not go on before the
   * search has ended.
   */
  private hasHomeSetup = false;

  protected readonly image = addDeviceProductImagePath(this.deviceType);
  protected readonly name = productName(this.serialNumber);
  protected readonly isLumo = isLumoDevice(this.deviceType);
  protected readonly isAirConditioning = isAirConditioningControl(this.serialNumber);
  /**
   * In a browser a classic device can be added, but a Lumo device or an air conditioning control
   * cannot; there confirm does nothing.
   */
  protected readonly canRegister = this.isWebView || !(this.isLumo || this.isAirConditioning);
  protected readonly isReplacement = computed(() =>
    isBridgeReplacement(this.serialNumber, this.deviceType, this.bridge()),
  );
  /**
   * True for a Lumo device that is no border router, in a home that needs a bridge first, if the
   * app supports the Bluetooth check. registerLumo then opens the page about the missing bridge
   * and does not add the device. While the status is unknown this is false.
   */
  protected readonly skipDeviceRegistration = computed(() => {
    const status = this.homeLumoConnectionStatus();
    const needsBridgeLumo = this.isLumo && !!status && this.addDeviceService.shouldGoToBridgeLumoNeeded(status);
    return !this.isTbr && needsBridgeLumo && this.compatibility.supportsCommissioningBluetoothCheck();
  });
  /**
   * The service's own signal and not a copy: setting it here blocks the step in the same way as a
   * request of the service does.
   */
  protected readonly isSubmitting = this.processing.isSubmitting;
  /** A press before this answer would add the device alone, and the prepared rooms would be lost. */
  protected readonly isLookingForHomeSetup = signal(true);
  protected readonly dialog = signal<'ios-matter' | 'app-required' | undefined>(undefined);

  constructor() {
    super();
    // Has to run during construction, because showFailures creates effects and these need the
    // injection context.
    this.processing.showFailures(() => this.retry());
    if (this.storage.hasRegistrationInfo(this.serialNumber)) {
      // The result is not needed here, since loadConnectionStatus raises the error dialog itself
      // when the status stays unknown.
      this.loadConnectionStatus().subscribe();
      this.findHomeSetup();
    } else {
      // The navigation that opens this step has to end first.
      timer(0)
        .pipe(takeUntilDestroyed())
        .subscribe(() => this.leaveWithoutCode());
    }
  }

  /**
   * The guards stand here and not just at the button, because retry calls this method from a
   * dialog. The order gives a Lumo device its own route before a replacement is considered, and a
   * replacement goes before air conditioning.
   */
  protected confirm(): void {
    if (!this.canRegister || this.isSubmitting() || this.isLookingForHomeSetup()) return;
    if (this.isLumo) this.registerLumo();
    else if (this.isReplacement()) this.replaceBridge();
    else if (this.isAirConditioning) this.installAirConditioning();
    else this.processing.addDeviceToHome({ ...this.device, code: this.code, bridge: this.bridge() });
  }

  /** The steps after this one lead back here, also once the device is added: nobody needs its code again then. */
  private leaveWithoutCode(): void {
    // While the device list is not there yet, the device counts as not added, and the step goes
    // back by one unless the phone's scanner opened the flow.
    const isAdded = this.devices()?.some(({ device }) => device.serialNo === this.serialNumber);
    // Where the phone's scanner has read the code, no step of ours lies behind.
    if (isAdded || this.isFromScanner) this.navigation.leaveFlow();
    else this.navigation.popStep();
  }

  /** Without the connection status nobody could tell whether the device needs a bridge first. */
  private retry(): void {
    // A device outside the Lumo line does not need the status and is confirmed at once. For a Lumo
    // device the status is loaded again first; if that fails, the error dialog returns and the
    // user can try once more.
    if (!this.isLumo || this.homeLumoConnectionStatus()) return this.confirm();
    this.isSubmitting.set(true);
    this.loadConnectionStatus().subscribe((isKnown) => {
      // Must come before confirm, which returns without doing anything while the step is busy.
      this.isSubmitting.set(false);
      if (isKnown) this.confirm();
    });
  }

  /**
   * The order of the branches counts. A phone without Matter support stops first, then a prepared
   * home setup takes precedence over the page about the missing bridge, and the device itself is
   * registered in the last branch alone.
   */
  private registerLumo(): void {
    const homeLumoConnectionStatus = this.homeLumoConnectionStatus();
    if (!this.compatibility.supportsMatter()) {
      this.tracker.trackIosMatterNotSupported(this.serialNumber);
      this.dialog.set('ios-matter');
    } else if (this.hasHomeSetup) {
      this.tracker.trackGoToHomeSetupImport(this.serialNumber);
      this.isSubmitting.set(true);
      // finally frees the step whether the navigation succeeds or fails; otherwise a failed one
      // would leave it busy.
      void this.navigation.open('import-home-setup', { only: this.device }).finally(() => this.isSubmitting.set(false));
    } else if (this.skipDeviceRegistration()) {
      this.tracker.trackContinueToTbrNeeded(homeLumoConnectionStatus);
      this.addDeviceService.navigateToLineLumoInstallation('bridge-lumo-needed-v2');
    } else {
      this.processing.registerLumo({ ...this.device, code: this.code, homeLumoConnectionStatus });
    }
  }

  /**
   * Does not add the bridge itself but passes serial number, type and code to the replacement
   * flow, which needs the phone app.
   */
  private replaceBridge(): void {
    if (!this.isWebView) return this.dialog.set('app-required');
    this.navigation.navigateToBridgeReplacement(this.serialNumber, this.deviceType, this.code.authCode ?? '');
    // Keeps the step busy for three seconds and may remove the stored code, which the call before
    // has already passed on.
    this.processing.handedOver(this.serialNumber);
  }

  /**
   * A Lumo home gets the generation dialog. Otherwise a device that is already in the home opens
   * its details, one without support for the setup in the web view goes to the other installation,
   * and the rest first get an installation from the backend. The two middle routes share the last
   * line, while the last one hands over when its answer arrives.
   */
  private installAirConditioning(): void {
    const { serialNumber, navigation } = this;
    const authCode = this.code.authCode ?? '';
    if (this.isLumoHome()) return this.processing.displayGenerationErrorDialog.set(true);
    if (this.devices()?.some(({ device }) => device.serialNo === serialNumber)) {
      navigation.navigateToDeviceDetails(serialNumber);
    } else if (!this.frimInstallations.supportsFrimWiFiSetupInWebView(this.deviceType)) {
      navigation.navigateToSmartAcInstallation(serialNumber, authCode);
    } else {
      this.isSubmitting.set(true);
      this.frimInstallations
        .createInstallation(serialNumber, authCode)
        .pipe(takeUntilDestroyed(this.life))
        .subscribe({
          next: ({ devices }) => {
            this.processing.handedOver(serialNumber);
            navigation.navigateToSmartAcInstallationWebView(devices[0].serialNo);
          },
          error: () => this.isSubmitting.set(false),
        });
      // The request is still under way here. Running on would call handedOver too early and could
      // remove the stored code although the creation may yet fail.
      return;
    }
    this.processing.handedOver(serialNumber);
  }

  /** Tells whether the status is known now. */
  private loadConnectionStatus(): Observable<boolean> {
    // A proper status is stored, an answer of another type is tracked as an unsupported device,
    // and an empty answer is reported as an error.
    return this.crumbo.getHomeLumoConnectionStatus().pipe(
      map((status) => {
        if (status?.__typename === 'HomeLumoConnectionStatus') this.homeLumoConnectionStatus.set(status);
        else if (status) this.tracker.trackConfirmAddDeviceFailed('unsupportedDeviceError', !!this.bridge());
        else this.reporting.reportAsError('[Device Found] Unexpected API response: {"homeLumoConnectionStatus":null}');
        // Asks the signal and not the answer, so a status stored by an earlier call still counts
        // as known.
        return !!this.homeLumoConnectionStatus();
      }),
      catchError((error: unknown) => {
        // Turns a failed request into false, so the subscribers need no error handler and the next
        // operator sees the failure as well.
        this.warn('loadLineLumoDevice', error);
        return of(false);
      }),
      tap((isKnown) => {
        // Stands after catchError so that a failed request and an unusable answer both raise the
        // dialog, whose retry leads back to this method.
        if (!isKnown) this.processing.displayGenericErrorDialog.set(true);
      }),
      takeUntilDestroyed(this.life),
    );
  }

  /**
   * May be called only from the constructor, as takeUntilDestroyed without an argument needs the
   * injection context; loadConnectionStatus, which retry calls later, passes its DestroyRef
   * instead. A failed search leaves hasHomeSetup false, and finalize opens the way for confirm
   * after success and failure alike.
   */
  private findHomeSetup(): void {
    this.crumbo
      .findHomeSetup(this.serialNumber)
      .pipe(
        emptyOnFailure((error) => this.warn('findHomeSetup', error)),
        finalize(() => this.isLookingForHomeSetup.set(false)),
        takeUntilDestroyed(),
      )
      .subscribe((setup) => (this.hasHomeSetup = setup?.__typename === 'HomeSetupInfoFound'));
  }

  private warn(request: string, error: unknown): void {
    // AppLogger.warn returns a function, which the second pair of parentheses calls.
    AppLogger.warn(this.CLASS_NAME, `${request} error: ${failureText(error)}`)();
  }
}
