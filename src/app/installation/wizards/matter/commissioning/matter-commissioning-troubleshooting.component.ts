/*
 * Lists what to check when commissioning a device fails, with the product's name filled in and a
 * line that leads to the help center.
 */
import { Component, computed, input } from '@angular/core';
import { productName } from '../../../../ui-kit/temperature/product-name';
import { EnsureListComponent } from '../../shared/ensure-list.component';
import { HelpCenterLineComponent } from '../../shared/help-center-line.component';

@Component({
  selector: 'app-matter-commissioning-troubleshooting',
  imports: [EnsureListComponent, HelpCenterLineComponent],
  template: `
    <app-ensure-list>
      <li i18n>your {{ product() }} is on</li>
      <li i18n>your kivo⁠° Bridge (or other compatible home hub) is connected</li>
      <li i18n>your phone has Bluetooth turned on</li>
      <app-help-center-line article="matterTroubleshooting" trackedAs="matter-troubleshooting" />
    </app-ensure-list>
  `,
})
export class MatterCommissioningTroubleshootingComponent {
  /** A model code, or the two letters of its family. */
  readonly deviceCategory = input.required<string>();

  /**
   * The required input can be read only once the parent has set it. computed() puts that off until
   * the template asks for the name, while a plain field initializer would throw.
   */
  protected readonly product = computed(() => productName(this.deviceCategory()));
}
