/*
 * Tests four directives on one page that carries them all: external links, arrival at the end of a
 * scroll box, dragging a strip and tooltips. Each test builds the page with a faked host, sends
 * plain DOM events and checks counters, styles or calls. Where delays matter, fake timers are
 * switched on after the page has settled, because setUp waits for real.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import type { HostOs } from '../../host/bridge/host-messages';
import { WebViewService } from '../../host/bridge/web-view.service';
import { DraggableScrollDirective } from './draggable-scroll.directive';
import { ExternalLinkDirective } from './external-link.directive';
import { HelpCenterArticleKey, HelpCenterArticleLinks } from './help-center-article-links';
import { ScrollReachedEndDirective } from './scroll-reached-end.directive';
import { TooltipDirective } from './tooltip.directive';

/**
 * The bold tags in the tooltip are there to prove that they are shown as text. The counters are
 * raised by the template.
 */
@Component({
  imports: [DraggableScrollDirective, ExternalLinkDirective, ScrollReachedEndDirective, TooltipDirective],
  template: `
    <a
      appExternalLink
      [helpCenterArticle]="article()"
      [href]="href()"
      [hrefLineLumo]="hrefLineLumo()"
      sendMessageNotSupportedForOs="IOS"
      >Help</a
    >
    <div id="box" [scrollOffset]="100" [emitOnlyOnce]="once()" (appScrollReachedEnd)="ends = ends + 1"></div>
    <div id="strip" appDraggableScroll><button type="button" (click)="presses = presses + 1">Off</button></div>
    <button type="button" appTooltip="<b>21.5°</b>">Now</button>
  `,
})
class PageComponent {
  readonly article = signal<HelpCenterArticleKey | undefined>(undefined);
  readonly href = signal<string | null>('https://all.example/');
  readonly hrefLineLumo = signal<string | null>(null);
  readonly once = signal(false);
  ends = 0;
  presses = 0;
}

/**
 * The operating system matters for the link only: the page declares IOS as unable to open it
 * through the host.
 */
async function setUp(os: HostOs = 'ANDROID') {
  const openUrl = vi.fn();
  TestBed.configureTestingModule({
    providers: [
      { provide: WebViewService, useValue: { openUrl } },
      { provide: AppVersionOsAndBundleService, useValue: { os } },
    ],
  });
  const fixture = TestBed.createComponent(PageComponent);
  document.body.append(fixture.nativeElement as Node);
  await fixture.whenStable();
  // Searches the whole document, since a tooltip may lie outside the page component. Despite the
  // type it returns null when nothing matches, and the tooltip tests rely on that.
  const find = (selector: string): HTMLElement => document.querySelector<HTMLElement>(selector)!;
  return { fixture, page: fixture.componentInstance, find, openUrl };
}

describe('appExternalLink', () => {
  // The address for Lumo homes wins over href there, and href is used where it is missing. A help
  // article goes before href, which is set in every row, and has a link for each kind of home.
  it.each([
    { home: 'any', article: undefined, lumo: 'https://lumo.example/', address: 'https://all.example/' },
    { home: 'Lumo', article: undefined, lumo: 'https://lumo.example/', address: 'https://lumo.example/' },
    { home: 'Lumo', article: undefined, lumo: null, address: 'https://all.example/' },
    { home: 'any', article: 'whatIsSorvo', lumo: null, address: HelpCenterArticleLinks.whatIsSorvo.defaultLink },
    { home: 'Lumo', article: 'whatIsSorvo', lumo: null, address: HelpCenterArticleLinks.whatIsSorvo.lineLumoLink },
  ] as const)('opens $address in $home homes', async ({ home, article, lumo, address }) => {
    window.isLineLumo = home === 'Lumo';
    const { fixture, page, find, openUrl } = await setUp();
    page.article.set(article);
    page.hrefLineLumo.set(lumo);
    await fixture.whenStable();
    find('a').click();
    expect(openUrl).toHaveBeenCalledExactlyOnceWith(address);
    // The attribute has to agree with what a click opens, as the browser uses it when the link is
    // copied or opened in a new tab.
    expect(find('a').getAttribute('href')).toBe(address);
  });

  it('stays a plain link where the host cannot open it', async () => {
    const { find, openUrl } = await setUp('IOS');
    // Must be cancelable: otherwise defaultPrevented would stay false whatever the directive did.
    const click = new MouseEvent('click', { bubbles: true, cancelable: true });
    find('a').dispatchEvent(click);
    expect(click.defaultPrevented).toBe(false);
    expect(openUrl).not.toHaveBeenCalled();
  });
});

describe('appScrollReachedEnd', () => {
  it('reports each arrival at the end, or only the first', async () => {
    const { fixture, page, find } = await setUp();
    const box = find('#box');
    // Fixed sizes, independent of layout. The furthest scroll position is 1000 - 200 = 800, and
    // the offset of 100 moves the end to 700.
    Object.defineProperties(box, { scrollHeight: { value: 1000 }, clientHeight: { value: 200 } });
    const scroll = (...tops: number[]): void => {
      for (const top of tops) {
        box.scrollTop = top;
        box.dispatchEvent(new Event('scroll'));
      }
    };
    // Exactly 700 does not count yet; the position has to be beyond it.
    scroll(700);
    expect(page.ends).toBe(0);
    // 701 arrives, 750 is still at the end, 0 leaves it and the second 750 arrives again: two
    // reports.
    scroll(701, 750, 0, 750);
    expect(page.ends).toBe(2);
    page.once.set(true);
    await fixture.whenStable();
    // Leaves the end and comes back, which would be a third report without emitOnlyOnce.
    scroll(0, 750);
    expect(page.ends).toBe(2);
  });
});

describe('appDraggableScroll', () => {
  it('moves the strip twice as far as the mouse, while it is held', async () => {
    const { find } = await setUp();
    const strip = find('#strip');
    const mouse = (type: string, clientX: number): boolean =>
      strip.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, clientX }));
    // A move without a mousedown before it does nothing, even with a button held.
    mouse('mousemove', 10);
    expect(strip.scrollLeft).toBe(0);
    mouse('mousedown', 100);
    mouse('mousemove', 50);
    // From 100 to 50 the mouse moves 50 to the left, and the strip scrolls by twice that.
    expect(strip.scrollLeft).toBe(100);
    mouse('mouseup', 50);
    mouse('mousemove', 0);
    expect(strip.scrollLeft).toBe(100);
  });

  it('does not press the button by which it is dragged', async () => {
    const { find, page } = await setUp();
    vi.useFakeTimers();
    const button = find('#strip button');
    // Sends the events in the order of a browser, where the click follows the mouseup even after a
    // drag. The timers then run out, so one press cannot affect the next.
    const press = (to: number): void => {
      for (const [type, clientX] of [
        ['mousedown', 100],
        ['mousemove', to],
        ['mouseup', to],
        ['click', to],
      ] as const)
        button.dispatchEvent(new MouseEvent(type, { bubbles: true, buttons: 1, clientX }));
      vi.runAllTimers();
    };
    // A drag of 50 pixels swallows the click.
    press(50);
    expect(page.presses).toBe(0);
    // 2 pixels are taken for an unsteady hand, and the click counts.
    press(98);
    expect(page.presses).toBe(1);

    // A menu has kept the end of a press to itself.
    button.dispatchEvent(new MouseEvent('mousedown', { bubbles: true, buttons: 1, clientX: 100 }));
    button.dispatchEvent(new MouseEvent('mousemove', { bubbles: true, buttons: 1, clientX: 50 }));
    // No mouseup has arrived, but this move reports no held button. The drag has to end here, so
    // that the click below counts as the second press.
    button.dispatchEvent(new MouseEvent('mousemove', { bubbles: true, clientX: 0 }));
    vi.runAllTimers();
    button.click();
    expect(page.presses).toBe(2);
  });
});

describe('appTooltip', () => {
  it('lies in the layer of the pane that holds its host', async () => {
    const { find } = await setUp();
    vi.useFakeTimers();
    const layer = document.body.appendChild(document.createElement('div'));
    // Imitates the overlay of the CDK: a layer with a pane in it. The button is then moved into
    // the pane.
    layer.innerHTML = '<div class="cdk-overlay-pane"></div>';
    const button = layer.firstChild!.appendChild(find('[appTooltip]'));
    button.dispatchEvent(new MouseEvent('mouseenter'));
    vi.advanceTimersByTime(50);
    // Removed before the check, so that a failing test leaves nothing in the document. The
    // detached layer can still be searched.
    layer.remove();
    // The tooltip has to be a direct child of the layer, beside the pane and not inside it.
    expect(layer.querySelector(':scope > .tooltip-container')).not.toBeNull();
  });

  it('shows plain text while the mouse rests, inside the window', async () => {
    const { fixture, find } = await setUp();
    vi.useFakeTimers();
    const button = find('[appTooltip]');
    // Places the button at the left edge of the window, with its middle at x = 20.
    button.getBoundingClientRect = () => new DOMRect(0, 300, 40, 20);
    button.dispatchEvent(new MouseEvent('mouseenter'));
    // The tooltip appears after 50 milliseconds: not yet at 49, but one later.
    vi.advanceTimersByTime(49);
    expect(find('.tooltip-container')).toBeNull();
    vi.advanceTimersByTime(1);
    expect(find('.tooltip-container').textContent).toBe('<b>21.5°</b>');
    // Well to the right of the button's middle at 20, as the tooltip is kept off the edge of the
    // window.
    expect(find('.tooltip-container').style.left).toBe('75px');
    button.dispatchEvent(new MouseEvent('mouseleave'));
    expect(find('.tooltip-container')).toBeNull();

    button.dispatchEvent(new MouseEvent('mouseenter'));
    vi.advanceTimersByTime(50);
    // No mouseleave comes when the page goes away under the mouse, so destroying the directive has
    // to remove the tooltip too.
    fixture.destroy();
    expect(find('.tooltip-container')).toBeNull();
  });
});
