import { Component, inject, input } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { productName } from '../../../ui-kit/temperature/product-name';
import { AddDeviceNavigationService } from '../frame/add-device-navigation.service';

/** A step that tells what to do with the device in the user's hand. Its header names that device. */
@Component({
  selector: 'app-device-step',
  imports: [MessagePageComponent],
  template: `
    <app-message-page
      leftButton="BACK"
      [titleText]="titleText()"
      [heading]="heading()"
      [rightButton]="close() ? 'CLOSE' : undefined"
      [isLoading]="isLoading()"
      (leftBtnClick)="back()()"
      (rightBtnClick)="close()?.()"
    >
      @if (image()) {
        <img [src]="image()" [alt]="alt()" [style.height.px]="imageHeight()" />
      }
      <ng-content select="[picture]" ngProjectAs="[picture]" />
      <ng-content />
      <ng-content select="button[kivoButton]" ngProjectAs="button[kivoButton]" />
    </app-message-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    img {
      object-fit: contain;
    }
  `,
})
export class DeviceStepComponent {
  private readonly navigation = inject(AddDeviceNavigationService);

  readonly titleText = input(productName(inject(ActivatedRoute).snapshot.queryParamMap.get('serialNumber') ?? ''));
  readonly heading = input.required<string>();
  readonly image = input<string | null>();
  readonly alt = input('');
  readonly imageHeight = input(184);
  readonly isLoading = input(false);
  /** What the buttons of the header do. With null there is no close button. */
  readonly back = input((): void => this.navigation.navigateBack());
  readonly close = input<(() => void) | null>(() => this.navigation.close());
}

/** What every such step needs, for `imports`. */
export const DEVICE_STEP = [ButtonComponent, DeviceStepComponent] as const;
