import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HomeFacade } from '../core/home/home.facade';
import { PublicTariffAPI } from '../core/tariffs/public-tariff-api.service';
import { CompatibilityService } from '../host/bridge/compatibility.service';
import { WebViewService } from '../host/bridge/web-view.service';
import { NavigationHelper } from '../host/navigation/navigation-helper';
import { StackRouter } from '../host/navigation/stack-router.service';
import { ValtryNavigationService } from './valtry-navigation.service';

// Either eligibility or readings is enough for Valtry. Only the old phone gets screen names in
// place of paths.
test.each([
  ['browser', true, false, '/valtry'],
  ['browser', false, true, '/valtry'],
  ['browser', false, false, '/valtry/esr'],
  ['phone', true, false, '/valtry'],
  ['old phone', true, false, 'VALTRY'],
  ['old phone', false, false, 'ENERGY_SAVINGS'],
])('%s, eligible %s, with readings %s: opens %s', async (place, isValtryEligible, hasReadings, target) => {
  const opened: unknown[] = [];
  const open = (where: unknown) => opened.push(where);
  // The home stream first gives undefined, so the service has to wait for a real home. Web view
  // support is false for the browser as well, which shows that it matters only inside the app.
  const parts = [
    [HomeFacade, { home$: of(undefined, { isValtryEligible }) }],
    [PublicTariffAPI, { canAccessEnergyReadings$: of(hasReadings) }],
    [CompatibilityService, { supportsValtryAsWebView: () => place === 'phone' }],
    [WebViewService, { isWebView: place !== 'browser', closeAndNavigate: open }],
    [StackRouter, { pushRouteIfActive: open }],
    [NavigationHelper, { valtryMainPath: () => '/valtry', energySavingsReportPath: () => '/valtry/esr' }],
  ];
  TestBed.configureTestingModule({ providers: parts.map(([provide, useValue]) => ({ provide, useValue })) });

  await TestBed.inject(ValtryNavigationService).pushValtryOrEnergySavingsRoute();

  // Flattened because a target may arrive bare or within an array. The comparison also fails if
  // more than one was opened.
  expect(opened.flat()).toEqual([target]);
});
