/*
 * Checks when the partners' configuration is fetched, which homes get a co-branding logo, and
 * which logo file belongs to a partner. The HTTP replies are given by hand, so the tests also see
 * how many requests were made.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, of } from 'rxjs';
import { provideTestBackend } from '../../../testing/backend';
import { HomeFacade } from '../home/home.facade';
import { PartnerLogoService } from './partner-logo.service';
import { PartnersService } from './partners.service';

it('fetches the partners once, but again after a failure', () => {
  // PartnersService reads home$ while it is being built, so even a test that needs no home has to
  // provide one.
  TestBed.configureTestingModule({
    providers: [provideTestBackend(), { provide: HomeFacade, useValue: { home$: of() } }],
  });
  const backend = TestBed.inject(HttpTestingController);
  const names: string[] = [];
  const ask = () =>
    TestBed.inject(PartnersService)
      .getPartner('FIXORA')
      .subscribe(({ shortName }) => names.push(shortName));
  // Three questions cause two requests. The failed one gives the default name "FIXORA NAME" and is
  // not kept, so the second question fetches again; the third is answered from the kept reply.
  ask();
  backend.expectOne('assets/api/partners/configuration.json').flush('', { status: 500, statusText: 'Error' });
  ask();
  backend.expectOne('assets/api/partners/configuration.json').flush({ FIXORA: { shortName: 'Fixora' } });
  ask();
  backend.verify();
  expect(names).toEqual(['FIXORA NAME', 'Fixora', 'Fixora']);
});

it.each([
  ['KALDERO', true, { partnerName: 'Short', imageUrl: 'assets/images/tendra/co-branding/KALDERO.svg' }],
  ['KORVINGER', false, null],
  ['FIXORA', undefined, null],
])('gives a home of %s (co-branding in the file: %s) the logo %j', async (partner, coBranding, logo) => {
  const home = { provide: HomeFacade, useValue: { home$: of({ partner }) } };
  TestBed.configureTestingModule({ providers: [provideTestBackend(), home] });
  const data = firstValueFrom(TestBed.inject(PartnersService).coBrandingData$);
  const requests = TestBed.inject(HttpTestingController).match(() => true);
  // FIXORA is not among the co-branding partners, so its configuration is not even requested.
  // KORVINGER is, and only the file's false takes its logo away.
  expect(requests).toHaveLength(coBranding === undefined ? 0 : 1);
  requests[0]?.flush({ [partner]: { shortName: 'Short', coBranding } });
  expect(await data).toEqual(logo);
});

// The dark theme changes the file for FLAMARIA alone; KALDERO keeps its one picture.
it.each([
  ['GARDEXA', 'fr-FR', false, 'GARDEXA_FR.svg'],
  ['GARDEXA', 'pt-PT', false, 'GARDEXA_EN.svg'],
  ['FLAMARIA', 'it', true, 'FLAMARIA_DARK.svg'],
  ['KALDERO', 'de', true, 'KALDERO.svg'],
  ['FIXORA', 'de', false, ''],
])('gives %s in %s (dark: %s) the logo "%s"', (partner, locale, dark, file) => {
  const path = TestBed.inject(PartnerLogoService).getPartnerImagePath(partner, locale, dark);
  expect(path).toBe(file && `assets/images/partners/logos/${file}`);
});
