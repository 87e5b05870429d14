import { CdkCopyToClipboard } from '@angular/cdk/clipboard';
import { Component, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Subject, exhaustMap, startWith, switchMap, take } from 'rxjs';
import { whileBusy } from '../../../base/streams';
import { DeviceViewModel } from '../../../core/devices/device';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DialogComponent } from '../../../ui-kit/dialog/dialog.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { copyOutcome } from '../copy-outcome';
import { DeviceLinkingService } from './device-linking.service';

/** Gets the code with which another Matter app can add the device. */
@Component({
  selector: 'app-device-linking',
  imports: [ButtonComponent, CdkCopyToClipboard, DialogComponent, ListComponent, ListItemComponent, SvgSymbolDirective],
  templateUrl: './device-linking.component.html',
  styles: `
    app-dialog {
      display: none;
    }
    .dialog-content p + p {
      margin-top: 12px;
    }
    .code {
      display: block;
      font: var(--kvd-text-title-2);
      overflow-wrap: anywhere;
      -webkit-user-select: all;
      user-select: all;
    }
    .dialog-buttons {
      flex-wrap: wrap-reverse;
    }
    button {
      flex: 1 1 auto;
      min-width: calc(50% - 4px);
      padding-inline: 12px;
    }
    .failure {
      margin-top: 12px;
      color: var(--color-error);
    }
  `,
  host: { class: 'settings-section' },
})
export class DeviceLinkingComponent {
  private readonly linking = inject(DeviceLinkingService);

  readonly deviceSetting = input.required<DeviceViewModel>();

  private readonly serialNumber$ = toObservable(computed(() => this.deviceSetting().serialNumber));
  private readonly taps = new Subject<void>();

  protected readonly deviceLinkingIsSupported = toSignal(
    this.serialNumber$.pipe(
      switchMap((serial) => this.linking.isDeviceLinkingSupported(serial).pipe(startWith(false))),
    ),
  );
  protected readonly isLoading = signal(false);
  protected readonly pairingError = signal(false);
  /** The dialog with this code is open while there is one. */
  protected readonly manualPairingCode = signal<string | undefined>(undefined);
  protected readonly copy = copyOutcome();

  constructor() {
    const start = (serial: string) =>
      this.linking.startDeviceLinking(serial).pipe(take(1), whileBusy({ next: (busy) => this.isLoading.set(busy) }));
    // Code and error belong to one device, and go when the page turns to another.
    this.serialNumber$
      .pipe(
        switchMap((serial) => {
          this.reset();
          return this.taps.pipe(exhaustMap(() => start(serial)));
        }),
        takeUntilDestroyed(),
      )
      .subscribe((result) => {
        this.manualPairingCode.set(result?.success === false ? undefined : result?.manualPairingCode);
        this.pairingError.set(!this.manualPairingCode());
      });
  }

  protected open(): void {
    if (!this.deviceLinkingIsSupported()) return;
    this.reset();
    this.taps.next();
  }

  protected reset(): void {
    this.pairingError.set(false);
    this.manualPairingCode.set(undefined);
    this.copy.clear();
  }
}
