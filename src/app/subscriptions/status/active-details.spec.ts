/*
 * Renders the details as an Android phone would and matches the visible text against a pattern for
 * each kind of record. Every case changes a few fields of one base record. The state comes from
 * the real getZvUiState, so the table checks that mapping and the template together.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { PartnersService } from '../../core/care/partners.service';
import { HomeFacade } from '../../core/home/home.facade';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { SorvoSkill } from '../../core/skills/skills';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ActiveDetailsComponent } from './active-details.component';
import { getZvUiState } from './assist-ui-state';

/**
 * An active yearly plan that the user bought in the phone's own store. Noon UTC is still 31
 * December in zones less than twelve hours ahead.
 */
const OWN: SorvoSkill = {
  source: 'SUBSCRIPTION',
  status: 'ACTIVE',
  fromRequestingUser: true,
  store: 'google',
  billingPeriod: 'YEARLY',
  expirationDate: '2025-12-31T12:00:00Z',
};
const freeTrial = { active: true };

// A row holds the changed fields, the expected text and, if needed, the home's partner. The
// patterns accept both orders of day and month. A managed grant without a type has no state, hence
// the empty text.
it.each<[Partial<SorvoSkill>, RegExp, string?]>([
  [{}, /Active Renews on .*31.* 2025 Yearly plan$/],
  [{ store: 'apple', billingPeriod: 'MONTHLY' }, /Monthly plan .* in the Apple App Store\.$/],
  [{ freeTrial }, /Active The trial period ends on .*31.* 2025\. .* activate on (1 January|January 1,) 2026\.$/],
  [{ freeTrial, status: 'CANCELLED' }, /Cancelled Still active until .*31.* 2025$/],
  [{ fromRequestingUser: false, status: 'CANCELLED', store: 'apple' }, /Cancelled .* another member of your home\.$/],
  [{ status: undefined }, /another member/],
  [{ source: 'PURCHASE' }, /^Sorvo is included in your/],
  [{ source: 'KIVO_MANAGED', type: 'PRE_TAVRA_DEVICE' }, /^Sorvo is included in your/],
  [{ source: 'KIVO_MANAGED', type: 'TRIAL' }, /^You have free access to Sorvo until .*31/],
  [{ source: 'KIVO_MANAGED' }, /^$/],
  [{ source: 'PARTNER' }, /^Sorvo is brought to you by Fixora\.$/, 'FIXORA'],
  [{ source: 'PARTNER' }, /^Sorvo is included in your/, 'ZV_12M_WEBSHOP'],
])('tells an Android phone how the home holds the subscription: %o', async (change, text, partner = undefined) => {
  // Only ANDROID is confirmed as the system, so 'apple' counts as the other store. The list of
  // partners knows FIXORA alone.
  TestBed.configureTestingModule({
    providers: [
      { provide: VELINO_AVAILABLE, useValue: of(false) },
      { provide: HomeFacade, useValue: { home$: of({ partner }) } },
      { provide: PartnersService, useValue: { partners$: of({ FIXORA: { shortName: 'Fixora' } }) } },
      { provide: WebViewService, useValue: { isOperatingSystem: (os: string) => os === 'ANDROID' } },
    ],
  });
  const fixture = TestBed.createComponent(ActiveDetailsComponent);
  // The change is spread last, so an explicit undefined for the status really replaces 'ACTIVE'
  // and leads to the text for a member.
  const details = { ...OWN, ...change };
  fixture.componentRef.setInput('sorvoDetails', details);
  fixture.componentRef.setInput('zvUiState', getZvUiState(details));
  await fixture.whenStable();
  // Tags turn into spaces before runs of white space shrink to one, so words of neighbouring
  // elements stay apart and the patterns don't depend on the markup.
  const shown = (fixture.nativeElement as HTMLElement).innerHTML.replace(/<[^>]*>/g, ' ').replace(/\s+/g, ' ');
  expect(shown.trim()).toMatch(text);
});
