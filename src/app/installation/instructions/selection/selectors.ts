/*
 * Three searches of the catalogue, for a system, a heat pump and a boiler, that differ only in
 * state and settings. The shared screen emits the pick, which is stored in the flow, judged there,
 * tracked and followed by the state that belongs to the verdict.
 */
import { Component, inject } from '@angular/core';
import { CatalogueSystem, SystemRole } from '../data/catalogue-system';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { SystemSearchService } from '../data/system-search.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { SelectorState, VERDICT_STATES } from '../flow/state-rules';
import { CatalogueSelectorComponent, SelectorSettings } from './catalogue-selector.component';

/**
 * Shared by the three components, so settings and pick must keep these names in the base class.
 */
const TEMPLATE = `<app-catalogue-selector [settings]="settings" (picked)="pick($event)" />`;

/** A selector whose pick is followed by a verdict. */
abstract class VerdictSelector {
  protected readonly catalogue = inject(SystemSearchService);
  private readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);

  protected abstract readonly state: SelectorState;
  protected abstract readonly settings: SelectorSettings;

  protected pick(system: CatalogueSystem): void {
    const isBoiler = this.state === 'BOILER_SELECTOR';
    if (!isBoiler) this.flow.system.set(system);
    // Picking a system drops the boiler chosen with the former one. Picking a boiler keeps the
    // system, as the verdict may need both.
    this.flow.boiler.set(isBoiler ? system : null);
    // Only the state is handed over, so the pick has to be stored in the flow before this call.
    const verdict = this.flow.verdictIn(this.state);
    // Without a verdict there is no state to look up, so the click is not tracked either.
    if (!verdict) return this.flow.changeSystemSelection();
    this.tracker.trackClickOnSystem(system, verdict, this.flow.getIncompatibleCase());
    this.flow.navigateToState(VERDICT_STATES[this.state][verdict]);
  }
}

@Component({ selector: 'app-system-selector', imports: [CatalogueSelectorComponent], template: TEMPLATE })
export class SystemSelectorComponent extends VerdictSelector {
  protected readonly state = 'SYSTEM_SELECTOR';
  protected readonly settings: SelectorSettings = {
    textField: 'searchText',
    // The rest parameter carries text, offset and limit unchanged, e.g. ('abc', 0, 25).
    search: (...page) => this.catalogue.searchSystemByText(...page),
    back: 'OVERVIEW',
  };
}

@Component({ selector: 'app-heat-pump-selector', imports: [CatalogueSelectorComponent], template: TEMPLATE })
export class HeatPumpSelectorComponent extends VerdictSelector {
  protected readonly state = 'HEAT_PUMP_SELECTOR';
  /**
   * Uses the same text field as the boiler search, so a text typed in one is the first text of the
   * other.
   */
  protected readonly settings: SelectorSettings = {
    textField: 'boilerSearchText',
    search: (...page) => this.catalogue.searchHeatPumpByText(...page),
    back: 'OVERVIEW',
    title: $localize`Select Heat Pump model`,
    placeholder: $localize`e.g. Atlantic`,
    cannotFindText: $localize`I cannot find my model`,
  };
}

@Component({ selector: 'app-boiler-selector', imports: [CatalogueSelectorComponent], template: TEMPLATE })
export class BoilerSelectorComponent extends VerdictSelector {
  protected readonly state = 'BOILER_SELECTOR';
  protected readonly settings: SelectorSettings = {
    textField: 'boilerSearchText',
    // The roles go between text and paging, so the text is split off: ('abc', 0, 25) becomes
    // ('abc', [SystemRole.Boiler], 0, 25).
    search: (text, ...page) => this.catalogue.searchSystemByTextAndInterfaces(text, [SystemRole.Boiler], ...page),
    back: 'SYSTEM_SELECTOR',
    title: $localize`Select your boiler`,
    placeholder: $localize`Manufacturer or model`,
    cannotFindText: $localize`I cannot find my boiler`,
  };
}
