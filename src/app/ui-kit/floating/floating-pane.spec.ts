/*
 * Checks the pane service in the test page: who gets Escape, where focus goes, which elements and
 * body class remain, and when an anchored pane closes. Each test starts with a focused button,
 * which modals take as their opener and anchored panes use as their anchor. Events are dispatched
 * by hand, and the timers run only when a test moves them on.
 */
import { ComponentPortal } from '@angular/cdk/portal';
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { FloatingPane } from './floating-pane.service';

@Component({ selector: 'app-content', template: `<button>Inside</button>` })
class ContentComponent {}

const escape = (): boolean =>
  document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }));
const isMarked = (): boolean => document.body.classList.contains('overlay-open');

describe('FloatingPane', () => {
  let opener: HTMLButtonElement;
  let panes: FloatingPane;
  const content = (): ComponentPortal<ContentComponent> => new ComponentPortal(ContentComponent);

  beforeEach(() => {
    // Focus moves in by a timeout and the resting time of an anchored pane is read from
    // performance.now, so the tests need both to follow the fake clock.
    vi.useFakeTimers();
    // Without a size, nothing can take the focus.
    vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList);
    opener = document.body.appendChild(document.createElement('button'));
    opener.focus();
    panes = TestBed.inject(FloatingPane);
  });

  it('sends Escape to the topmost pane only, also when that one ignores it', () => {
    const closeLower = vi.fn();
    const lower = panes.openModal(content(), { escape: closeLower });
    const upper = panes.openModal(content());
    escape();
    expect(closeLower).not.toHaveBeenCalled();
    upper.close();
    escape();
    expect(closeLower).toHaveBeenCalledTimes(1);
    lower.close();
  });

  it('moves focus in and gives it back', () => {
    const pane = panes.openModal(content());
    vi.runAllTimers();
    expect(document.activeElement?.textContent).toBe('Inside');
    pane.close();
    expect(document.activeElement).toBe(opener);
  });

  it('leaves nothing behind', () => {
    const count = (): number => document.querySelectorAll('body *').length;
    // The overlay container stays in the page once it is created, so one pane opens and closes
    // before the elements are counted.
    panes.openModal(content()).close();
    const before = count();
    for (let round = 0; round < 30; round++) {
      const modal = panes.openModal(content());
      panes.openAnchored(content(), opener).close();
      vi.runAllTimers();
      modal.close();
    }
    vi.runAllTimers();
    expect(count()).toBe(before);
    expect(isMarked()).toBe(false);
  });

  it('keeps the mark of the page until the lowest pane closes', () => {
    const panel = panes.openModal(content());
    TestBed.tick();
    const dialog = panes.openModal(content());
    TestBed.tick();
    // The dialog found the page already marked, so its closing leaves the class alone. The panel
    // found it unmarked and takes the class off.
    dialog.close();
    expect(isMarked()).toBe(true);
    panel.close();
    expect(isMarked()).toBe(false);
  });

  it('closes an anchored pane on Escape, when its anchor scrolls, and when it is opened again', () => {
    const scroller = document.body.appendChild(document.createElement('div'));
    const elsewhere = document.body.appendChild(document.createElement('div'));
    scroller.append(opener);
    const closed = vi.fn();
    const open = (): void => {
      panes.openAnchored(content(), opener).closed.subscribe(closed);
      TestBed.tick();
    };
    open();
    open();
    expect(closed).toHaveBeenCalledTimes(1);
    // The page was still moving when it was tapped.
    scroller.dispatchEvent(new Event('scroll'));
    // The resting time counts only below 400 ms, so from here on a scroll closes the pane. The
    // next one still does not, because that element does not contain the anchor.
    vi.advanceTimersByTime(400);
    elsewhere.dispatchEvent(new Event('scroll'));
    expect(closed).toHaveBeenCalledTimes(1);
    scroller.dispatchEvent(new Event('scroll'));
    expect(closed).toHaveBeenCalledTimes(2);
    open();
    escape();
    expect(closed).toHaveBeenCalledTimes(3);
  });
});
