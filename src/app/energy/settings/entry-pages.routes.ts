/*
 * Builds the child routes for two panels, one for consumption entries and one for tariffs. In
 * both, the lifecycle component is the parent that stays while the list, at the empty path, and
 * the forms change places inside it. That is why the forms can share the unsaved state which this
 * parent provides.
 */
import { Type } from '@angular/core';
import { Routes } from '@angular/router';
import { ConsumptionInputPanelComponent } from './consumption-input-panel.component';
import { EntryPanelLifecycleComponent } from './entries/entry-panel-lifecycle.component';
import { MayRefuseToBeLeft, askedBeforeLeft } from '../../host/navigation/can-deactivate.guard';
import { HeatingBillsInputPanelComponent } from './heating-bills/heating-bills-input-panel.component';
import { MeterReadingsInputPanelComponent } from './meter-readings/meter-readings-input-panel.component';
import { EnergyTariffsInputComponent } from './tariffs/energy-tariffs-input.component';
import { EnergyTariffsComponent } from './tariffs/energy-tariffs.component';

/** A list and its forms take turns in one panel. A form without an id adds an entry. */
const inPanel = (list: Type<unknown>, forms: Record<string, Type<MayRefuseToBeLeft>>): Routes => [
  {
    path: '',
    component: EntryPanelLifecycleComponent,
    children: [
      { path: '', pathMatch: 'full', component: list },
      ...Object.entries(forms).map(([path, component]) => askedBeforeLeft({ path, component })),
    ],
  },
];

/**
 * The lists navigate to these very paths: "heating-bills" for a new bill, "heating-bills/7" for
 * the bill with the id 7. A path renamed here has to be renamed there too.
 */
export const consumptionInputRoutes = inPanel(ConsumptionInputPanelComponent, {
  'meter-readings': MeterReadingsInputPanelComponent,
  'meter-readings/:id': MeterReadingsInputPanelComponent,
  'heating-bills': HeatingBillsInputPanelComponent,
  'heating-bills/:id': HeatingBillsInputPanelComponent,
});

/**
 * Adding and editing have paths of their own here, but both lead to the same form component.
 */
export const energyTariffsRoutes = inPanel(EnergyTariffsComponent, {
  add: EnergyTariffsInputComponent,
  'edit/:id': EnergyTariffsInputComponent,
});
