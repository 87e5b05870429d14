/*
 * Offers a home setup that has been prepared, applies it on request, or lets the user skip it and
 * install just this device. On creation it looks up the setup and asks for the connection status
 * of the home side by side; the state signal then decides what the buttons may do. The normal path
 * runs from Loading through Loaded and Importing to Imported, and Error can be left by another
 * attempt. Failures outside the import itself go through fail(), which raises hasFailed and leaves
 * the state as it is.
 */
import { Component, DestroyRef, computed, effect, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { isLumoDevice } from '../../../core/devices/device-models';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { InfoBoxType } from '../../../ui-kit/notices/info-box-type';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { HomeLumoConnectionStatus, HomeSetupTotals } from '../backend/crumbo-records';
import { CrumboService, emptyOnFailure, failureText } from '../backend/crumbo.service';
import { RegistrationInfoStorageService } from '../codes/registration-info-storage.service';
import { RequestFailedDialogComponent } from '../dialogs/request-failed-dialog.component';
import { AddDeviceProcessingService } from '../found/add-device-processing.service';
import { AddDeviceStep } from '../frame/add-device-step';

type HomeSetupImportState = 'Loading' | 'Loaded' | 'Importing' | 'Imported' | 'Error';

const OFFER = $localize`Your home is prepared`;
const IMPORT = $localize`Importing your home`;
/**
 * Loading and Loaded share a title, so the header does not change when the offer arrives. The same
 * holds for Importing and Error.
 */
const TITLES: Record<HomeSetupImportState, string> = {
  Loading: OFFER,
  Loaded: OFFER,
  Importing: IMPORT,
  Error: IMPORT,
  Imported: $localize`Your home is ready`,
};

/** Copies the rooms and devices that an installer has prepared into the user's empty home. */
@Component({
  selector: 'app-import-home-setup',
  imports: [
    ButtonComponent,
    InfoBoxComponent,
    LoadingSpinnerComponent,
    MessagePageComponent,
    RequestFailedDialogComponent,
    ThemedImageDirective,
  ],
  providers: [AddDeviceProcessingService],
  templateUrl: './import-home-setup.component.html',
  styles: `
    app-loading-spinner {
      margin-top: 96px;
    }
  `,
})
export class ImportHomeSetupComponent extends AddDeviceStep {
  private readonly CLASS_NAME = 'ImportHomeSetupComponent';
  private readonly crumbo = inject(CrumboService);
  private readonly storage = inject(RegistrationInfoStorageService);
  private readonly processing = inject(AddDeviceProcessingService);
  private readonly life = inject(DestroyRef);
  /**
   * Read once, when the step is created. It needs the storage field above, so the order of these
   * fields matters.
   */
  private readonly code = this.storage.loadCode(this.serialNumber);
  /**
   * Stays undefined until the request has answered with a HomeLumoConnectionStatus. A skip before
   * that registers the device without it.
   */
  private homeLumoConnectionStatus?: HomeLumoConnectionStatus;

  protected readonly InfoBoxType = InfoBoxType;
  protected readonly state = signal<HomeSetupImportState>('Loading');
  protected readonly title = computed(() => TITLES[this.state()]);
  protected readonly totals = signal<HomeSetupTotals>({ totalRooms: 0, totalDevices: 0 });
  protected readonly hasFailed = signal(false);

  constructor() {
    super();
    // fail() does not throw, so the constructor goes on after either check.
    if (!isLumoDevice(this.deviceType)) this.fail('Home setup import not supported for non kivo Lumo devices');
    if (!this.code) this.fail(`Cant find device registration info for device: ${this.serialNumber}`);
    this.findHomeSetup();
    this.loadConnectionStatus();

    // The offer comes back after a refused device, because it has the close button.
    this.processing.showGenerationError(() => this.state.set('Loaded'));
    // The two signals come from the service that skipToDeviceInstallation() uses. No reason is
    // passed, so this failure is tracked and flagged but not logged here.
    effect(() => {
      if (this.processing.displayGenericErrorDialog() || this.processing.displayInconsistentStateDialog()) this.fail();
    });
  }

  /**
   * Loaded starts the import, Error repeats it and Imported leaves the flow. In Loading and
   * Importing a call does nothing, so a second click cannot start a second import.
   */
  protected continue(): void {
    if (this.state() === 'Loaded') {
      this.tracker.trackContinue('home-setup-import');
      this.applyImport();
    } else if (this.state() === 'Imported') {
      this.tracker.trackContinue('rooms-and-devices');
      this.navigation.leaveFlow();
    } else if (this.state() === 'Error') {
      this.tracker.trackClickRetryHomeSetupImport();
      this.applyImport();
    }
  }

  protected skipToDeviceInstallation(): void {
    if (this.state() !== 'Loaded') return;
    // Leaving Loaded makes the guard above stop a second click, and continue() ignores Loading as
    // well.
    this.state.set('Loading');
    this.tracker.trackHomeSetupSkipToDeviceInstallation();
    // Without a stored code, an empty object is passed on.
    const { homeLumoConnectionStatus, code = {} } = this;
    this.processing.registerLumo({ ...this.device, code, homeLumoConnectionStatus });
  }

  private applyImport(): void {
    this.state.set('Importing');
    // This runs after construction, outside the injection context, so takeUntilDestroyed needs the
    // DestroyRef that was injected earlier.
    this.crumbo
      .applyHomeSetup(this.serialNumber, this.code?.authCode, this.code?.passCode)
      .pipe(emptyOnFailure(), takeUntilDestroyed(this.life))
      .subscribe((result) => {
        // Any result but ApplyHomeSetupSuccess, an undefined one included, ends in Error. From
        // there continue() tries again with the code still held in the field.
        if (result?.__typename !== 'ApplyHomeSetupSuccess') {
          this.tracker.trackHomeSetupImportError();
          return this.state.set('Error');
        }
        this.tracker.trackHomeSetupImportSuccess();
        // The stored code goes only after a success, so until then a reopened step can still load
        // it.
        this.storage.remove(this.serialNumber);
        this.processing.reloadHome();
        this.state.set('Imported');
      });
  }

  /**
   * Has to be called from the constructor, because takeUntilDestroyed() without an argument needs
   * the injection context. The same goes for loadConnectionStatus().
   */
  private findHomeSetup(): void {
    this.crumbo
      .findHomeSetup(this.serialNumber)
      .pipe(takeUntilDestroyed())
      .subscribe({
        next: (setup) => {
          if (setup?.__typename === 'HomeSetupInfoFound') {
            this.totals.set(setup);
            this.state.set('Loaded');
          } else if (setup?.__typename === 'HomeIsNotEmpty') {
            // A home with content is not treated as a failure: the reason is logged and the flow
            // ends without hasFailed.
            this.log(`Closing home setup import since home is not empty, Crumbo response: ${setup.message}`);
            this.navigation.leaveFlow();
          } else this.fail(`Device ${this.serialNumber} does not belong to a professional installation`);
        },
        error: () => this.fail(`Could not load home setup information for device: ${this.serialNumber}`),
      });
  }

  private loadConnectionStatus(): void {
    const warn = (error: unknown) =>
      AppLogger.warn(this.CLASS_NAME, `loadLineLumoDevice error: ${failureText(error)}`)();
    this.crumbo
      .getHomeLumoConnectionStatus()
      .pipe(emptyOnFailure(warn), takeUntilDestroyed())
      .subscribe((status) => {
        // The two checks are independent. A HomeNotFoundError is tracked by its own event first
        // and then by the generic one in fail().
        if (status?.__typename === 'HomeNotFoundError') this.tracker.trackHomeSetupImportHomeNotFoundError();
        if (status?.__typename === 'HomeLumoConnectionStatus') this.homeLumoConnectionStatus = status;
        else this.fail();
      });
  }

  private fail(reason?: string): void {
    if (reason) this.log(reason);
    this.tracker.trackHomeSetupImportGenericError();
    this.hasFailed.set(true);
  }

  private log(text: string): void {
    AppLogger.log(this.CLASS_NAME, text)();
  }
}
