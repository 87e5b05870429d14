/*
 * Renders the support page for a home in each of three countries, and checks which help centres it
 * lists and which address the last of them opens. Both services are plain objects here, so the
 * country is the input and openUrl the effect.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { SupportComponent } from './support.component';

it.each([
  ['DEU', ['Help Center kivo\u2060°', 'Help Center kivo\u2060° Energy'], 'https://energy.help.kivo.example/de/'],
  ['AUT', ['Help Center kivo\u2060°', 'Help Center Kelbrix'], 'https://www.kelbrix.example/de/hilfe/'],
  ['GBR', ['Help Center kivo\u2060°'], 'https://help.kivo.example/'],
])('%s has the help centres %o', (country, names, last) => {
  const openUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: HomeFacade, useValue: { home$: of({ address: { country } }) } },
      { provide: WebViewService, useValue: { openUrl } },
    ],
  });
  const page = TestBed.createComponent(SupportComponent);
  page.detectChanges();
  const rows = Array.from((page.nativeElement as HTMLElement).querySelectorAll<HTMLElement>('app-list-item button'));
  expect(rows.map((row) => row.textContent.trim())).toEqual(names);
  // For GBR the only row is also the last one, so all three cases can share this step.
  rows.at(-1)?.click();
  expect(openUrl).toHaveBeenCalledWith(last);
});
