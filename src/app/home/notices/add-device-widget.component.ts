import { Component, booleanAttribute, inject, input } from '@angular/core';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { AddDeviceWidgetService } from './dismissible-widgets.service';
import { NoZoneCardComponent } from './no-zone-card.component';

@Component({
  selector: 'app-add-device-widget',
  imports: [ButtonComponent, NoZoneCardComponent, SvgSymbolDirective],
  template: `
    <app-no-zone-card (closed)="dismissWidget()">
      @if (additional()) {
        <h2 i18n>Add device</h2>
        <p i18n>Add more kivo⁠° devices to your home.</p>
      } @else {
        <h2 i18n>Welcome</h2>
        <p i18n>To get started, add any kivo⁠° device</p>
      }
      <svg class="devices" appSvgSymbol="devices" aria-hidden="true"></svg>
      <button type="button" kivoButton="primary" (click)="addDevice()">
        <svg appSvgSymbol="plus" appSvgSize="20px" aria-hidden="true"></svg>
        <span i18n>Add device</span>
      </button>
    </app-no-zone-card>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    p {
      margin-top: -10px;
      color: var(--color-text-secondary);
    }
    .devices {
      width: 84px;
      height: 78px;
      stroke-width: 0.7;
    }
  `,
})
export class AddDeviceWidgetComponent {
  private readonly goTo = inject(GoToNavigator);
  private readonly widget = inject(AddDeviceWidgetService);
  /** The home already has devices. */
  readonly additional = input(false, { transform: booleanAttribute });

  protected addDevice(): void {
    void this.goTo.roomsAndDevices({ queryParams: { openQrCodeScanner: true } });
  }

  protected dismissWidget(): void {
    this.widget.dismissWidget();
  }
}
