import { inject } from '@angular/core';
import { CanDeactivateFn } from '@angular/router';
import { isFlowUrl } from './flow-ways.service';
import { IncidentDetectionSelfFixService } from './incident-detection-self-fix.service';

/** The run goes on from the diagnosis to the guide and back. Any other page ends it. */
export const IncidentDetectionLeaveFlowGuard: CanDeactivateFn<unknown> = (_component, _route, _state, { url }) => {
  if (!isFlowUrl(url)) inject(IncidentDetectionSelfFixService).leaveFlow();
  return true;
};
