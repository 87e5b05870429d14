import { inject } from '@angular/core';
import { AnalyticsService } from '../../../host/analytics/analytics.service';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';

/** Gives a function that opens the flow in which a boiler is chosen. "repairServices" stands for the Tendra page. */
export function injectOpenBoilerFlow(
  screen: 'settings' | 'repairServices',
): (event: 'addBoiler' | 'editBoilerDetails') => void {
  const analytics = inject(AnalyticsService);
  const paths = inject(NavigationHelper);
  const stackRouter = inject(StackRouter);
  return (event) => {
    analytics.trackEvent(event, 'boilerSelection', { event_label: `screen:${screen}` });
    const path =
      screen === 'settings' ? `${paths.tendraSettingsPath()}/add-boiler-details` : paths.homeAddOrEditBoilerPath();
    void stackRouter.pushRouteIfActive([path, 'SELECT_MANUFACTURER'], undefined, { context: 'boiler-settings' });
  };
}
