/*
 * Renders the delete-account page with a fixed partner query and checks its logo, its link and the
 * browser title before and after it is destroyed.
 */
import { TestBed } from '@angular/core/testing';
import { Title } from '@angular/platform-browser';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { of } from 'rxjs';
import { DeleteAccountComponent } from './delete-account.component';

it.each([
  ['kaldero', 'KALDERO'],
  ['', 'kivo\u2060°'],
])('leads to the own account, under the logo of partner "%s"', async (partner, logo) => {
  const queryParamMap = of(convertToParamMap({ partner }));
  TestBed.configureTestingModule({ providers: [{ provide: ActivatedRoute, useValue: { queryParamMap } }] });
  const fixture = TestBed.createComponent(DeleteAccountComponent);
  await fixture.whenStable();
  const page = fixture.nativeElement as HTMLElement;
  expect(page.querySelector('img')?.alt).toBe(logo);
  // getAttribute gives the link as written, whereas the href property would give it resolved
  // against the page's address.
  expect(page.querySelector('a')?.getAttribute('href')).toBe('main/settings/home/users?expand=true');
  expect(TestBed.inject(Title).getTitle()).toBe('kivo\u2060° - Delete account');
  fixture.destroy();
  expect(TestBed.inject(Title).getTitle()).toBe('kivo°');
});
