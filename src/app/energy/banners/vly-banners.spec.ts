import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { ValtryDataApiService } from '../../core/energy/valtry-data-api.service';
import { HomeFacade } from '../../core/home/home.facade';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { ValtryService } from '../data/valtry.service';
import { VlyOwdSavingsBannerComponent } from './vly-owd-savings-banner.component';

test.each([
  [1234, 4250, 'Save now!', 'You pay ~43 € more by'],
  [1235, 4249, 'Valtry - Savings Advice', 'Valtry estimated 42 € savings potential'],
])('home %s with an advice of %s cents reads "%s"', (id, savingsInCents, title, text) => {
  const parts = [
    [HomeFacade, { home$: of({ id }) }],
    [ValtryService, { vlySavingsAdvice$: of({ owd: { savingsInCents, currencySign: '€' } }) }],
    [ValtryDataApiService, {}],
    [AnalyticsService, { trackEvent: () => undefined }],
  ];
  TestBed.configureTestingModule({ providers: parts.map(([provide, useValue]) => ({ provide, useValue })) });
  const fixture = TestBed.createComponent(VlyOwdSavingsBannerComponent);
  fixture.detectChanges();

  const shown = (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ');
  expect(shown).toContain(title);
  expect(shown).toContain(text);
});
