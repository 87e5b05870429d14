/*
 * Drives the services consent component through its rendered buttons and switch, with the backend
 * answer and the stored consent chosen per test. `open` prepares the component and returns helpers
 * that press a button by name and wait until the view has settled. The tests compare what the
 * backend, the facade and the parent are told.
 */
import { TestBed } from '@angular/core/testing';
import { EMPTY, Observable, of, throwError } from 'rxjs';
import { PartnersService } from '../../../core/care/partners.service';
import { HomeFacade } from '../../../core/home/home.facade';
import { HomeService } from '../../../core/home/home.service';
import { ServicesConsentComponent } from './services-consent.component';

const service = { grantRemoteMonitoringConsent: vi.fn(), removeRemoteMonitoringConsent: vi.fn() };
const updateRemoteMonitoringConsentGrant = vi.fn();

/**
 * The stored home carries an additional consent in every case, so the switch starts on only if
 * `grantedPartner` equals the name given to the component, 'FIXORA'.
 */
async function open(grantedPartner = 'FIXORA', answer: Observable<unknown> = of(null)) {
  vi.clearAllMocks();
  for (const call of Object.values(service)) call.mockReturnValue(answer);
  const home = { consentGranted: { partner: grantedPartner, additionalConsents: ['REMOTE_MONITORING'] } };
  TestBed.configureTestingModule({
    providers: [
      { provide: HomeService, useValue: service },
      { provide: HomeFacade, useValue: { home$: of(home), updateRemoteMonitoringConsentGrant } },
      { provide: PartnersService, useValue: { getPartner: () => of({ shortName: 'Fixora' }) } },
    ],
  });
  const fixture = TestBed.createComponent(ServicesConsentComponent);
  const continued = vi.fn();
  fixture.componentInstance.continued.subscribe(continued);
  fixture.componentRef.setInput('partnerName', 'FIXORA');
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  const press = async (name: string): Promise<void> => {
    const buttons = Array.from(page.querySelectorAll<HTMLElement>('button'));
    // Matches the visible text or the label of an element inside, which also finds buttons that
    // show just an icon.
    const found = buttons.find((button) =>
      [button.textContent?.trim(), button.querySelector('[aria-label]')?.getAttribute('aria-label')].includes(name),
    );
    found!.click();
    await fixture.whenStable();
  };
  // `toggle` is a function so that the checkbox is looked up when needed and not remembered from
  // an earlier view.
  return { page, press, continued, toggle: () => page.querySelector<HTMLInputElement>('[type=checkbox]')! };
}

it('"Accept all" grants whatever the switch shows, and "Save selection" saves the switch', async () => {
  const { press, toggle, continued } = await open('KALDERO');
  await press('Choose services');
  expect(toggle().checked).toBe(false);
  await press('Accept all');
  expect(service.grantRemoteMonitoringConsent).toHaveBeenCalledWith('FIXORA');
  await press('Choose services');
  toggle().click();
  await press('Save selection');
  await press('Choose services');
  await press('Save selection');
  expect(service.removeRemoteMonitoringConsent).toHaveBeenCalledWith('FIXORA');
  // The stored consent belongs to 'KALDERO' and never changes here, so the switch falls back to
  // off after each save. "Accept all" gives true, switching on and saving gives true, and saving
  // the untouched switch gives false.
  expect(continued.mock.calls).toEqual([[true], [true], [false]]);
  expect(updateRemoteMonitoringConsentGrant.mock.calls).toEqual([[true], [true], [false]]);
});

it('forgets the switch on the way back', async () => {
  const { press, toggle } = await open();
  await press('Choose services');
  toggle().click();
  await press('Back');
  await press('Choose services');
  // The stored consent is on, the click turned it off, and Back restored it without a request.
  expect(toggle().checked).toBe(true);
  expect(service.removeRemoteMonitoringConsent).not.toHaveBeenCalled();
});

// One answer fails and the other completes without a value. Neither reaches `next`, yet both end
// the request, so the overview returns with nothing reported.
it.each([throwError(() => new Error('500')), EMPTY])('stays open when nothing was saved', async (answer) => {
  const { page, press, continued } = await open('FIXORA', answer);
  await press('Choose services');
  await press('Accept all');
  expect(page.textContent).toContain('Energy and comfort services');
  expect([continued.mock.calls, updateRemoteMonitoringConsentGrant.mock.calls]).toEqual([[], []]);
});
