import { Component, inject, signal } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { Observable, finalize, of, switchMap, tap } from 'rxjs';
import { MobileDevice } from '../../core/mobile-devices/mobile-device';
import { MobileDeviceService } from '../../core/mobile-devices/mobile-device.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { DIALOG_V2_SLOTS } from '../../ui-kit/dialog/dialog-v2-slots';
import { DialogV2Component } from '../../ui-kit/dialog/dialog-v2.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { MessagePageComponent } from '../../ui-kit/panel/message-page.component';

/** Makes the phone in the user's hand one of the home's phones: a new one, or one that the home knows already. */
@Component({
  selector: 'app-device-selection',
  imports: [
    ButtonComponent,
    DIALOG_V2_SLOTS,
    DialogV2Component,
    ListComponent,
    ListItemComponent,
    MessagePageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './device-selection.component.html',
})
export class DeviceSelectionComponent {
  private readonly mobileDeviceService = inject(MobileDeviceService);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  /** The next step may fail to open, and trying again must not add this phone a second time. */
  private hasAddedPhone = false;

  protected readonly isLoading = this.mobileDeviceService.isLoading;
  protected readonly devices = signal<MobileDevice[]>([]);
  protected readonly hasFailed = signal(false);
  protected readonly selected = signal<MobileDevice | undefined>(undefined);

  constructor() {
    this.load();
  }

  protected load(): void {
    this.hasFailed.set(false);
    this.mobileDeviceService.mobileDevices$.subscribe({
      next: (devices) => this.devices.set(devices),
      error: () => this.hasFailed.set(true),
    });
  }

  protected claim(device: MobileDevice): void {
    this.finishAfter(this.mobileDeviceService.claimExistingDevice(device, device.name));
  }

  protected addThisPhone(): void {
    const added$ = this.hasAddedPhone ? of(true) : this.mobileDeviceService.createDeviceInBackground();
    this.finishAfter(added$.pipe(tap(() => (this.hasAddedPhone = true))));
  }

  /** After a failure, which has been shown, the user may try again. The home may have added this phone all the same. */
  private finishAfter(claim$: Observable<unknown>): void {
    claim$
      .pipe(
        switchMap(() =>
          this.router.navigate(['../geofencing-selection'], { relativeTo: this.route, replaceUrl: true }),
        ),
        finalize(() => this.selected.set(undefined)),
      )
      .subscribe({ error: () => this.load() });
  }
}
