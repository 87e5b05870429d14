/*
 * Lets the user search the catalogue for the old control and pick it. The shared selector
 * component does the work on screen; this one supplies the search through settings and receives
 * the result in pick(), which stores it in the flow.
 */
import { Component, inject } from '@angular/core';
import { CatalogueSystem } from '../data/catalogue-system';
import { SystemSearchService } from '../data/system-search.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { CatalogueSelectorComponent, SelectorSettings } from '../selection/catalogue-selector.component';

/** The catalogue's interface of the controls that can be bridged. */
const BRIDGEABLE = [{ id: '169' }];

@Component({
  selector: 'app-bridging-rt-selector',
  imports: [CatalogueSelectorComponent],
  template: `<app-catalogue-selector [settings]="settings" (picked)="pick($event)" />`,
})
export class BridgingRtSelectorComponent {
  private readonly flow = inject(InstallationFlowService);
  private readonly catalogue = inject(SystemSearchService);

  protected readonly settings: SelectorSettings = {
    textField: 'bridgingSystemSearchText',
    // The device is checked on each search, not once at creation. The remaining arguments are
    // passed on to the catalogue as they come.
    search: (text, ...page) =>
      this.flow.isKdDevice()
        ? this.catalogue.searchExternalReceiverByText(text, BRIDGEABLE, ...page)
        : this.catalogue.searchRoomThermostatByTextAndInterfacesIncludeWireless(text, BRIDGEABLE, ...page),
    back: 'BRIDGING_INSTRUCTIONS_OVERVIEW',
  };

  protected pick(system: CatalogueSystem): void {
    // Stored before the move, so the pick is already in the flow when the confirmation screen
    // opens.
    this.flow.bridgingSystem.set(system);
    this.flow.navigateToState('SYSTEM_CONFIRMATION_BRIDGING');
  }
}
