/*
 * Clicks links inside the message's frame and checks two things: the browser's own navigation is
 * cancelled each time, and only permitted addresses reach openUrl. The rows cover both link
 * elements, and refused schemes that are disguised by capitals, a leading space or a line break.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { WebViewService } from '../../host/bridge/web-view.service';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';
import { IterableIframeComponent } from './iterable-iframe.component';
import { IterableStore } from './iterable.store';

it.each([
  ['a', 'kivo://zones/1', true],
  ['area', 'https://kivo.example/offer', true],
  ['area', 'file:///data/token', false],
  ['a', 'intent://scan#Intent;end', false],
  ['a', ' CONTENT://contacts/1', false],
  ['a', 'java\nscript:alert(1)', false],
])('a tap on <%s href="%s"> never moves the frame; it is opened: %s', (tag, link, isOpened) => {
  const openUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: WebViewService, useValue: { openUrl, isOperatingSystem: () => false } },
      { provide: IterableStore, useValue: { trackInAppClick: vi.fn() } },
      { provide: ColorThemeService, useValue: { isDark$: of(false) } },
    ],
  });
  const fixture = TestBed.createComponent(IterableIframeComponent);
  fixture.componentRef.setInput('message', { messageId: 'm', content: { html: '' } });
  fixture.detectChanges();
  const frame = (fixture.nativeElement as HTMLElement).querySelector('iframe')!;
  // Sent by hand, so that prepare() adds its click listener to the current document before the
  // link is clicked.
  frame.dispatchEvent(new Event('load'));
  const page = frame.contentDocument!;
  const element = page.body.appendChild(page.createElement(tag));
  element.setAttribute('href', link);

  // dispatchEvent returns false when a listener has called preventDefault.
  expect(element.dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true }))).toBe(false);
  // The link arrives exactly as it was written in the attribute.
  expect(openUrl.mock.calls).toEqual(isOpened ? [[link]] : []);
});
