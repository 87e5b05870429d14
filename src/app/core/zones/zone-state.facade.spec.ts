import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { Home } from '../home/home';
import { HomeActions } from '../home/home.actions';
import { ZoneCapabilitiesActions } from './zone.actions';
import { selectZoneStateById } from './zone-state.slice';
import { ZoneStateFacade } from './zone-state.facade';

it.each([
  [
    'the precision of its zone',
    [{ id: 1, zoneCapabilities: { type: 'HEATING', temperatureScale: { min: 5, max: 25, step: 0.5 } } }],
    0.5,
  ],
  ['none before the capabilities are known', [], undefined],
] as const)('stores a zone state with %s', (_, zoneCapabilityEntities, precision) => {
  TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
  const store = TestBed.inject(Store);
  store.dispatch(HomeActions.dataLoaded({ home: { id: 7 } as Home }));
  store.dispatch(ZoneCapabilitiesActions.allDataLoaded({ zoneCapabilityEntities: [...zoneCapabilityEntities] }));
  TestBed.inject(ZoneStateFacade).loadZoneState(1);
  const setting = { type: 'HEATING', power: 'ON', temperature: { celsius: 20 } };
  requestTo('GET /zones/1/state').flush({ setting });
  const stored = store.selectSignal(selectZoneStateById(1))();
  expect(stored?.current.setting.temperature).toEqual({ value: 20, precision });
});
