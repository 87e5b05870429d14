import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { of } from 'rxjs';
import { provideCoreStoreForTests, requestTo } from '../../../testing/core-store';
import { HomeState } from '../home/home';
import { HomeStateActions } from '../home/home.actions';
import { ErrorModalService } from '../http/error-modal.service';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { DhwApiService } from './dhw-api.service';
import { DhwStateRefreshService } from './dhw-state.refresher';
import { DhwStateService } from './dhw-state.service';
import { DomesticHotWaterAvailabilityStateService } from './domestic-hot-water-availability-state.service';
import { DhwInterfaceType } from './hot-water';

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
      { provide: DhwApiService, useValue: { getDomesticHotWater, getState: () => of(), isChanging$: of(false) } },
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
  const shown: (string | undefined)[] = [];
  const busy: boolean[] = [];
  let service: DhwStateService;
  const request = (line: string) => requestTo(line.replace(' ', ' /programmer/domesticHotWater'));

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideCoreStoreForTests()] });
    service = TestBed.inject(DhwStateService);
    shown.length = busy.length = 0;
    service.dhwState$.subscribe((state) => shown.push(state?.uiState));
    service.isLoading$.subscribe((isLoading) => busy.push(isLoading));
    service.loadDhwState();
    request('GET /state').flush({ uiState: 'SCHEDULE_ON' });
  });

  it('never goes back to what was loaded before a change, and ends at the last change', () => {
    service.loadDhwState();
    const early = request('GET /state');
    service.setOff();
    service.resumeSchedule();
    service.activateBoost();
    request('POST /off').flush({ uiState: 'OFF' });
    request('POST /boost').flush({ uiState: 'BOOST' });
    expect([early.cancelled, shown]).toEqual([true, [undefined, 'SCHEDULE_ON', 'BOOST']]);
    expect(busy.slice(-2)).toEqual([true, false]);
  });

  it('comes again after a failed change, so that controls go back to it', () => {
    const dialogs = vi.mocked(TestBed.inject(ErrorModalService).showHttpErrorModal);
    const broken = { status: 500, statusText: 'broken' };
    service.activateBoost();
    service.setOff();
    request('POST /boost').flush(null, broken);
    expect(dialogs).not.toHaveBeenCalled();
    request('POST /off').flush(null, broken);
    expect(dialogs).toHaveBeenCalledTimes(1);
    expect([shown, busy.slice(-2)]).toEqual([
      [undefined, 'SCHEDULE_ON', 'SCHEDULE_ON'],
      [true, false],
    ]);
  });
});
