import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { BehaviorSubject, NEVER, defer, of } from 'rxjs';
import { ReloadService } from '../../base/diagnostics/reload.service';
import { IS_WEBVIEW } from '../../base/is-webview';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { providePhone } from '../../host/provide-phone';
import { AccountService } from '../account/account.service';
import { HomeFacade } from '../home/home.facade';
import { HomeService } from '../home/home.service';
import { ErrorModalService } from '../http/error-modal.service';
import { AuthService } from '../sign-in/auth.service';
import { SignOutService } from '../sign-out/sign-out.service';
import { TariffLinkingHomeSetupService } from './tariff-linking-home-setup.service';

const createHome = vi.fn(() => of({ id: 13 }));
const showHttpErrorModal = vi.fn();
const signOut = vi.fn(async () => undefined);
/**
 * `home$` stays silent while the other stream reports no home at once, so only the failure branch
 * can let the phone go on.
 */
const homeThatFails = { loadHome: vi.fn(), home$: NEVER, homeOrSecondFailure$: of(undefined) };
/** What the access token says after each refresh; the last one stays. */
let homeIds: number[];

function start(isWebView = false, userId = 'ann'): TariffLinkingHomeSetupService {
  vi.useFakeTimers();
  vi.clearAllMocks();
  // A real reload would leave the test page. The mock also records the reason and the path.
  vi.spyOn(ReloadService, 'hrefReload').mockReturnValue();
  const homeId$ = new BehaviorSubject(0);
  const user = { id: userId, name: 'Ann Lee', email: 'ann@example.org' };
  const account = { homeId: 0, homeId$, getCurrentResident: () => of(user), getStoredResident: () => user };
  const refreshToken = () =>
    defer(() => {
      // The id must change before the emission, because the service reads `account.homeId` when
      // the token arrives. With [0, 0, 13] the refreshes give 0, 0, 13 and then 13 again.
      account.homeId = homeIds.length > 1 ? homeIds.shift()! : homeIds[0];
      homeId$.next(account.homeId);
      return of('token');
    });
  TestBed.configureTestingModule({
    providers: [
      TariffLinkingHomeSetupService,
      provideRouter([]),
      { provide: IS_WEBVIEW, useValue: isWebView },
      isWebView ? providePhone() : [],
      { provide: AccountService, useValue: account },
      { provide: AuthService, useValue: { refreshToken } },
      { provide: SignOutService, useValue: { signOut } },
      { provide: HomeService, useValue: { createHome, findOwnHomeId: () => of(undefined) } },
      { provide: HomeFacade, useValue: homeThatFails },
      { provide: ErrorModalService, useValue: { showHttpErrorModal } },
    ],
  });
  return TestBed.inject(TariffLinkingHomeSetupService);
}

it('opens the new home once the access token names it', async () => {
  homeIds = [0, 0, 13];
  const setup = start();
  setup.enter(setup.saveHomeDetails());
  // Refreshes run at 0, 2000 and 4000 ms. At 3000 ms two have answered 0, and the third brings 13
  // before 5000 ms.
  await vi.advanceTimersByTimeAsync(3000);
  expect(ReloadService.hrefReload).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(2000);
  expect(ReloadService.hrefReload).toHaveBeenCalledWith('JOIN_HOME_AND_REDIRECT', 'main/home');
  expect(setup.isEntering()).toBe(true);
});

it('says when the home does not open, and creates no second one for the next try', async () => {
  homeIds = [0];
  const setup = start();
  setup.enter(setup.saveHomeDetails());
  // This is the service's full waiting time for the join. The token still says 0, so the wait ends
  // in the error modal and `isEntering` falls back to false.
  await vi.advanceTimersByTimeAsync(30_000);
  expect([showHttpErrorModal.mock.calls.length, setup.isEntering()]).toEqual([1, false]);
  homeIds = [13];
  setup.enter(setup.saveHomeDetails());
  await vi.advanceTimersByTimeAsync(100);
  expect(ReloadService.hrefReload).toHaveBeenCalledTimes(1);
  expect(createHome).toHaveBeenCalledTimes(1);
});

it('signs a phone out that belongs to another home', () => {
  const setup = start(true);
  TestBed.inject(MetaDataService).update({ mobileDeviceId: 5 });
  setup.enter(of(13), true);
  expect(signOut).toHaveBeenCalledWith({ hasLeftHome: true });
});

it('lets a phone go on when the new home cannot be loaded', async () => {
  const setup = start(true);
  const navigate = vi.spyOn(TestBed.inject(Router), 'navigate').mockResolvedValue(true);
  setup.redirectAfterHomeJoining(13).subscribe();
  await vi.advanceTimersByTimeAsync(100);
  expect(navigate).toHaveBeenCalledWith(['web-view/initial-setup/mobile-app/device-selection']);
});

it('gives back what was typed, also after the end of the session, but not to somebody else', () => {
  const typed = start();
  // With no stored resident, the draft can get its owner only from the user that the service
  // fetched when it was built.
  vi.spyOn(TestBed.inject(AccountService), 'getStoredResident').mockReturnValue(undefined);
  typed.homeName = 'Lake House';
  typed.keepDraft();
  for (const [userId, homeName] of [
    ['ann', 'Lake House'],
    ['ben', 'Home'],
  ]) {
    // A new module gives a new service, so the name can come only from the stored draft. For ben
    // the owner differs, and the default name stays.
    TestBed.resetTestingModule();
    expect(start(false, userId).homeName).toBe(homeName);
  }
});
