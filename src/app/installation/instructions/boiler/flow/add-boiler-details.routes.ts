/*
 * Keeps the boiler flow on a step that has its data. The step comes from the route's
 * `internalState` parameter, and the selections from the flow service, so the guard compares the
 * two and turns back where one is lacking. A state it does not name passes unchecked.
 */
import { inject } from '@angular/core';
import { CanActivateFn } from '@angular/router';
import { urlStateRoutes } from '../../../../host/navigation/url-state-flow';
import { AddBoilerDetailsLifecycleComponent } from './add-boiler-details-lifecycle.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';

/** A step whose selection is missing, as after a reload, gives way to the step that makes it. */
const addBoilerDetailsStateGuard: CanActivateFn = ({ paramMap }, { url }) => {
  const flow = inject(AddBoilerDetailsService);
  const state = paramMap.get('internalState');
  if (state === 'SELECT_BOILER' && !flow.selectedManufacturer()) return flow.redirect(url, 'SELECT_MANUFACTURER');
  if (state === 'SELECT_CONTROLLER' && !flow.selectedBoiler()) return flow.redirect(url, 'SELECT_BOILER');
  // With nothing selected at all, CONFIRM_BOILER gives way to SELECT_BOILER, whose own check above
  // leads on to SELECT_MANUFACTURER.
  if (state === 'CONFIRM_BOILER' && !flow.selectedBoilerSystem()) return flow.redirect(url, 'SELECT_BOILER');
  return true;
};

export const addBoilerDetailsRoutes = urlStateRoutes('SELECT_MANUFACTURER', {
  component: AddBoilerDetailsLifecycleComponent,
  canActivate: [addBoilerDetailsStateGuard],
});
