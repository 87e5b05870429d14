import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { Subject, of } from 'rxjs';
import { provideCoreStoreForTests } from '../../../testing/core-store';
import { HomeState } from '../home/home';
import { HomeStateActions } from '../home/home.actions';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { DhwApiService } from './dhw-api.service';
import { DhwStateRefreshService } from './dhw-state.refresher';
import { DhwStateService } from './dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from './domestic-hot-water-availability-state.service';
import { DhwInterfaceType, DhwState } from './hot-water';

it.each([
  { isLumo: false, answer: 'RELAY', type: 'NONE', asked: 0, refreshes: false },
  { isLumo: true, answer: 'NONE', type: 'NONE', asked: 1, refreshes: false },
  { isLumo: true, answer: 'OPENTHERM', type: 'OPENTHERM', asked: 1, refreshes: true },
] as const)('a home (Lumo: $isLumo) that says $answer has $type', ({ isLumo, answer, type, asked, refreshes }) => {
  const getDomesticHotWater = vi.fn(() => of<DhwInterfaceType>(answer));
  TestBed.configureTestingModule({
    providers: [
      provideCoreStoreForTests(),
      { provide: IS_LINE_LUMO, useValue: of(isLumo) },
      { provide: DhwApiService, useValue: { getDomesticHotWater, getState: () => of() } },
    ],
  });
  const refresher = TestBed.inject(DhwStateRefreshService);
  refresher.initialize();
  const availability = TestBed.inject(DomesticHotWaterAvailabilityStateService);
  availability.loadData();
  expect([availability.interfaceType, getDomesticHotWater.mock.calls.length, refresher.isInitialized]).toEqual([
    type,
    asked,
    refreshes,
  ]);

  // What the schedule does depends on who is at home.
  const tell = (presence: string): void =>
    TestBed.inject(Store).dispatch(HomeStateActions.dataLoaded({ homeState: { presence } as HomeState }));
  tell('AWAY');
  expect(refresher.isDueForRefresh()).toBe(false);
  tell('HOME');
  expect(refresher.isDueForRefresh()).toBe(refreshes);
});

describe('the state', () => {
  const answers: Record<string, Subject<DhwState>> = {};
  const shown: (string | undefined)[] = [];
  let service: DhwStateService;

  beforeEach(() => {
    const ask = (name: string) => () => (answers[name] = new Subject());
    const api = { getState: ask('load'), setOff: ask('off'), activateBoost: ask('boost') };
    TestBed.configureTestingModule({ providers: [{ provide: DhwApiService, useValue: api }] });
    service = TestBed.inject(DhwStateService);
    shown.length = 0;
    service.dhwState$.subscribe((state) => shown.push(state?.uiState));
    service.loadDhwState();
    answers['load'].next({ uiState: 'SCHEDULE_ON' });
  });

  it('never goes back to what was loaded before a change, and ends at the last change', () => {
    service.loadDhwState();
    const early = answers['load'];
    service.setOff();
    service.loadDhwState();
    service.activateBoost();
    answers['load'].next({ uiState: 'SCHEDULE_ON' });
    answers['off'].next({ uiState: 'OFF' });
    answers['off'].complete();
    answers['boost'].next({ uiState: 'BOOST' });
    early.next({ uiState: 'SCHEDULE_ON' });
    expect(shown).toEqual([undefined, 'SCHEDULE_ON', 'BOOST']);
  });

  it('comes again after a failed change, so that controls go back to it', () => {
    const busy: boolean[] = [];
    service.isLoading$.subscribe((isLoading) => busy.push(isLoading));
    service.setOff();
    answers['off'].error(new Error('500'));
    expect(shown).toEqual([undefined, 'SCHEDULE_ON', 'SCHEDULE_ON']);
    expect(busy.slice(-2)).toEqual([true, false]);
  });
});
