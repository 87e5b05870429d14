/*
 * Checks which popup and which banner a given state leads to, and that the permanent banner keeps
 * its text for a day. Each case describes its state as a Given; the given function fixes the clock
 * and replaces storage, home, skills and router by stubs, and the real services then decide. It
 * must run before the first TestBed.inject, because providers cannot be configured after that.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject, firstValueFrom, of } from 'rxjs';
import { Home } from '../core/home/home';
import { HomeFacade } from '../core/home/home.facade';
import { inOrder } from '../core/features/feature-entries';
import { BANNER_ORDER } from '../core/home-slots/home-slots';
import { LanuService } from '../core/skills/lanu.service';
import { Promotion, SorvoSkill } from '../core/skills/skills';
import { SkillsFacade } from '../core/skills/skills.facade';
import { StorefrontDataStateService } from '../core/skills/storefront-data-state.service';
import { PersistedStorageService } from '../core/stored-items/persisted-storage.service';
import { CompatibilityService } from '../host/bridge/compatibility.service';
import { StackRouter } from '../host/navigation/stack-router.service';
import { AssistPromotionBannerService } from './banners/assist-promotion-banner.service';
import { subscriptionBanners } from './banners/banners';
import { PopupRedirectService } from './popups/popup-redirect.service';

interface Given {
  pending?: string[];
  promotion?: Promotion;
  home?: Partial<Home>;
  skill?: Partial<SorvoSkill>;
  /**
   * The raw JSON text that storage returns whatever key is asked for, hence 'true' for a boolean
   * and inner quotes for a string.
   */
  stored?: string;
  /**
   * Turns off support for the reminder screen.
   */
  isOldAndroid?: boolean;
}

const LUMO = { generation: 'LINE_LUMO' };
const VELINO = { ...LUMO, skills: ['SORVO'] };
const WEB_SHOP = { partner: 'ZV_12M_WEBSHOP' };
/**
 * One day and nine hours before the fixed clock, so well within the fourteen days of the
 * onboarding.
 */
const NEW = { startDate: '2025-03-14T00:00:00Z' };
const TRIAL = { source: 'KIVO_MANAGED', type: 'TRIAL', expirationDate: '2025-03-20T00:00:00Z' } as const;
const OFFER = { id: 'zvLastResort', expiresAt: '2025-03-20T00:00:00Z' };

function given({ pending = [], promotion, home, skill, stored, isOldAndroid }: Given) {
  // Just Date is faked: real timers keep vi.waitUntil polling.
  vi.useFakeTimers({ now: new Date('2025-03-15T09:00:00Z'), toFake: ['Date'] });
  const record = { promotions: promotion ? [promotion] : [], notifications: pending.map((id) => ({ id })) };
  const getPromotions = vi.fn(() => of(record));
  const push = vi.fn();
  // A plain object, handed back to the test so that it can change url halfway through.
  const router = { url: '/main/home', currentNavigation: () => null };
  TestBed.configureTestingModule({
    providers: [
      { provide: LanuService, useValue: { getPromotions } },
      { provide: StorefrontDataStateService, useValue: {} },
      { provide: HomeFacade, useValue: { home$: of({ skills: [], zonesCount: 1, enabledFeatures: [], ...home }) } },
      { provide: SkillsFacade, useValue: { hasSorvo$: of(!!skill), sorvoDetails$: of(skill), load: () => of(false) } },
      { provide: PersistedStorageService, useValue: { getItem: () => Promise.resolve(stored) } },
      { provide: CompatibilityService, useValue: { supportsZvReverseTrialUpsellingScreen: () => !isOldAndroid } },
      { provide: StackRouter, useValue: { pushRouteIfActive: push } },
      { provide: Router, useValue: router },
    ],
  });
  return { push, router, record, getPromotions };
}

describe('the popup that opens', () => {
  const [INTRO, EXPIRING] = ['zvLastResortOfferIntroPopup', 'zvLastResortOfferExpiringPopup'];
  const [BEGUN, ENDING, ENDED] = ['zvTrialIntroPopup', 'zvTrialKeepZVPopup', 'zvTrialActivateZVPopup'];
  const YEAR = 'zvOneYearFree';

  // Several rows list the ids out of rank, which shows that their order of arrival does not count.
  // On old Android the pending reminder is passed over and the reactivation opens. The start date
  // of 1 March lies 14 full days back, and 14 < 14 is false, so no onboarding opens.
  it.each<[string | undefined, Given]>([
    [`last-resort-trial/${INTRO}`, { pending: [BEGUN, EXPIRING, INTRO] }],
    [`last-resort-trial/${EXPIRING}`, { pending: [BEGUN, EXPIRING] }],
    ['zv-reverse-trial/activation', { pending: [ENDING, BEGUN] }],
    ['zv-reverse-trial/reminder', { pending: [ENDED, ENDING] }],
    ['zv-reverse-trial/reactivation', { pending: [YEAR, ENDED, ENDING], home: WEB_SHOP, isOldAndroid: true }],
    ['zv-twelve-months-trial', { pending: [YEAR], home: WEB_SHOP }],
    [undefined, { pending: [YEAR] }],
    [undefined, { pending: [YEAR], home: { ...WEB_SHOP, skills: ['SORVO'] } }],
    [undefined, { pending: [YEAR], home: { ...WEB_SHOP, zonesCount: 0 } }],
    ['new-in-app/velino', { pending: [INTRO], home: VELINO, skill: NEW }],
    ['zv-reverse-trial/activation', { pending: [BEGUN], home: VELINO, skill: NEW, stored: 'true' }],
    [undefined, { home: VELINO, skill: { startDate: '2025-03-01T00:00:00Z' } }],
    [undefined, { home: { skills: ['SORVO'] }, skill: NEW }],
  ])('is %s with %j', async (path, state) => {
    const { push } = given(state);
    await TestBed.inject(PopupRedirectService).redirectToPopupIfNecessary();
    // The onboarding is pushed without extras, the other popups with the animate parameter.
    const extras = path === 'new-in-app/velino' ? [] : [{ queryParams: { animate: true } }];
    // Comparing the whole list of calls also proves that no second popup was pushed.
    expect(push.mock.calls).toEqual(path ? [[[`/main/home/${path}`], ...extras]] : []);
  });

  it.each(['a room', 'a message'])('leaves alone a user who has %s open when the promotions come', async (open) => {
    const { push, router, record, getPromotions } = given({ pending: [BEGUN] });
    // A Subject holds the promotions back until the test has changed the screen.
    const answer = new Subject<typeof record>();
    getPromotions.mockReturnValue(answer);
    const redirect = TestBed.inject(PopupRedirectService).redirectToPopupIfNecessary();
    // A Subject does not replay: a record sent before the service subscribes would be lost, and
    // redirect would never settle.
    await vi.waitUntil(() => answer.observed);
    if (open === 'a room') router.url = '/main/home/zoneV2/1';
    else document.body.innerHTML = '<section aria-modal="true"></section>';
    answer.next(record);
    await redirect;
    expect(push).not.toHaveBeenCalled();
  });
});

// The offer with its id and expiry in storage gives way to the permanent banner, and so does one
// that ends eleven hours after the fixed clock.
it.each<[string | undefined, Given]>([
  ['ZV_PROMOTION', { pending: ['zvTrialKeepZVBanner'], home: VELINO, skill: TRIAL }],
  [undefined, { pending: ['zvTrialIntroBanner'], home: { skills: ['SORVO'] }, skill: TRIAL }],
  ['ZV_12_MONTH_FREE_TRIAL', { pending: ['zvOneYearFree'], promotion: OFFER }],
  [undefined, { pending: ['zvOneYearFree'], promotion: OFFER, home: VELINO, skill: { source: 'SUBSCRIPTION' } }],
  ['ZV_LAST_RESORT_BANNER', { promotion: OFFER }],
  ['PERMANENT_ASSIST_PROMOTION', { promotion: OFFER, stored: `"${OFFER.id},${OFFER.expiresAt}"` }],
  ['PERMANENT_ASSIST_PROMOTION', { promotion: { ...OFFER, expiresAt: '2025-03-15T20:00:00Z' } }],
  [undefined, { home: { zonesCount: 0 } }],
  ['VELINO_REVERSE_TRIAL', { home: VELINO, skill: TRIAL }],
])('the banner is %s with %j', async (expected, state) => {
  given(state);
  // Collects the ids of all due banners in their order of rank; the first is the one compared, and
  // with none due, due[0] is undefined, as some rows expect.
  const due: string[] = [];
  for (const { id, shouldBeShownFn } of inOrder(BANNER_ORDER, subscriptionBanners))
    if (await TestBed.runInInjectionContext(shouldBeShownFn)) due.push(id);
  expect(due[0]).toBe(expected);
});

it('draws the text of the permanent banner once for each day of the device', async () => {
  given({ home: LUMO });
  // The first draw gives 0.99 and later ones 0, so a second draw on the same day would change the
  // text and fail the test.
  vi.spyOn(Math, 'random').mockReturnValueOnce(0.99).mockReturnValue(0);
  // Times without a zone are read as local time, so the day turns at the midnight of the device.
  const textAt = (time: string): Promise<string> => {
    vi.setSystemTime(new Date(time));
    return firstValueFrom(TestBed.inject(AssistPromotionBannerService).getBannerText$());
  };
  expect(await textAt('2025-03-15T00:01')).toBe('Activate AI-powered Geofencing');
  expect(await textAt('2025-03-15T23:59')).toBe('Activate AI-powered Geofencing');
  expect(await textAt('2025-03-16T00:01')).toBe('Unlock up to 10 intelligent features');
});
