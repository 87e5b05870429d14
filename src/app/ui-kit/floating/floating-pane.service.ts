import { FocusTrap, FocusTrapFactory } from '@angular/cdk/a11y';
import { hasModifierKey } from '@angular/cdk/keycodes';
import {
  ConnectedPosition,
  OverlayConfig,
  OverlayRef,
  PositionStrategy,
  ScrollStrategy,
  createFlexibleConnectedPositionStrategy,
  createGlobalPositionStrategy,
  createOverlayRef,
} from '@angular/cdk/overlay';
import { ComponentPortal, Portal, TemplatePortal } from '@angular/cdk/portal';
import { ComponentRef, EmbeddedViewRef, Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { Observable, ReplaySubject, filter } from 'rxjs';
import { keepFocus } from '../behaviours/keep-focus';
import { OverlayOpenScrollStrategy } from './overlay-open-scroll-strategy';

type Classes = string | string[];

export interface PaneOptions {
  panelClass?: Classes;
  /** Called for Escape while this pane is the topmost one. Without it Escape does nothing at all. */
  escape?: () => void;
  /** Where focus goes: to the first control, to the pane itself (no ring; Tab starts inside), or the content sees to it. */
  focus?: 'first' | 'hidden' | 'own';
}

export interface ModalOptions extends PaneOptions {
  backdrop?: boolean;
  backdropClass?: Classes;
  /** In the middle of the window when not given. */
  position?: PositionStrategy;
  maxWidth?: string;
  /** Stays below every other pane, also below those that were open before. */
  behindOthers?: boolean;
}

export interface AnchoredOptions extends PaneOptions {
  /** The pane's top end corner at the anchor's bottom end corner when not given. */
  position?: ConnectedPosition;
  width?: number | string;
}

/** Something that floats above the page. */
export interface OpenPane<R = unknown> {
  readonly overlay: OverlayRef;
  /** The component (for `setInput`) or the view that the pane shows. */
  readonly content: R;
  readonly backdropClick: Observable<MouseEvent>;
  /** Emits once and completes. */
  readonly closed: Observable<void>;
  /** Removes the pane and gives focus back to where it came from. Closing twice does nothing. */
  close(): void;
}

/**
 * Opens everything that floats above the page. Panes lie in the order in which they were opened, and Escape reaches
 * only the topmost one, dialogs of the dialog facility included.
 */
@Injectable({ providedIn: 'root' })
export class FloatingPane {
  private readonly injector = inject(Injector);
  private readonly focusTraps = inject(FocusTrapFactory);
  private readonly anchored = new WeakMap<Element, OpenPane>();
  /** Gets the focus back from a panel that has just closed. A panel that opens in its place takes this over. */
  private heir?: HTMLElement;

  /** Covers the page: panels, bottom sheets, dialogs. The owner closes it. */
  openModal<C>(content: ComponentPortal<C>, options?: ModalOptions): OpenPane<ComponentRef<C>>;
  openModal<C>(content: TemplatePortal<C>, options?: ModalOptions): OpenPane<EmbeddedViewRef<C>>;
  openModal(content: Portal<unknown>, options: ModalOptions = {}): OpenPane {
    return this.open(content, options, {
      hasBackdrop: options.backdrop ?? true,
      backdropClass: options.backdropClass ?? 'dialog-backdrop',
      maxWidth: options.maxWidth,
      // Other panes lie in the browser's top layer.
      ...(options.behindOthers && { usePopover: false }),
      positionStrategy:
        options.position ?? createGlobalPositionStrategy(this.injector).centerHorizontally().centerVertically(),
      scrollStrategy: OverlayOpenScrollStrategy(),
    });
  }

  /** Hangs on an element: lists, calendars. Closes on a click beside it, on Escape and when its anchor scrolls. */
  openAnchored<C>(content: ComponentPortal<C>, anchor: Element, options?: AnchoredOptions): OpenPane<ComponentRef<C>>;
  openAnchored<C>(content: TemplatePortal<C>, anchor: Element, options?: AnchoredOptions): OpenPane<EmbeddedViewRef<C>>;
  openAnchored(content: Portal<unknown>, anchor: Element, options: AnchoredOptions = {}): OpenPane {
    this.anchored.get(anchor)?.close();
    const close = (): void => pane.close();
    const pane: OpenPane = this.open(
      content,
      { escape: close, ...options },
      {
        hasBackdrop: true,
        backdropClass: 'cdk-overlay-transparent-backdrop',
        width: options.width,
        positionStrategy: createFlexibleConnectedPositionStrategy(this.injector, anchor)
          .withPositions([options.position ?? { originX: 'end', originY: 'bottom', overlayX: 'end', overlayY: 'top' }])
          .withFlexibleDimensions(false)
          .withViewportMargin(8)
          .withPush(true),
        scrollStrategy: closeOnScrollOf(anchor, close),
      },
      anchor,
    );
    pane.backdropClick.subscribe(close);
    pane.closed.subscribe(() => this.anchored.delete(anchor));
    this.anchored.set(anchor, pane);
    return pane;
  }

  private open(
    portal: Portal<unknown>,
    { escape, focus = 'first', panelClass }: PaneOptions,
    config: OverlayConfig,
    opener: Element | null = this.heir ?? document.activeElement,
  ): OpenPane {
    this.heir = undefined;
    const overlay = createOverlayRef(this.injector, { ...config, panelClass });
    const closed = new ReplaySubject<void>(1);
    const content = overlay.attach(portal) as unknown;
    const trap = focus === 'own' ? undefined : this.trapFocus(overlay, focus === 'hidden');
    const stopKeepingFocus = keepFocus(overlay.overlayElement);

    // Listening also keeps Escape from the panes below.
    overlay
      .keydownEvents()
      .pipe(filter((event) => event.key === 'Escape' && !hasModifierKey(event) && !event.defaultPrevented))
      .subscribe((event) => {
        event.preventDefault();
        escape?.();
      });

    let isOpen = true;
    const close = (): void => {
      if (!isOpen) return;
      isOpen = false;
      const { activeElement } = document;
      const hadFocus = !activeElement || activeElement === document.body || overlay.hostElement.contains(activeElement);
      stopKeepingFocus();
      trap?.destroy();
      overlay.dispose();
      if (hadFocus && opener instanceof HTMLElement && opener !== document.body) {
        this.heir = opener;
        const giveBack = (): void => {
          this.heir?.focus({ preventScroll: true });
          this.heir = undefined;
        };
        if (focus === 'hidden') afterNextRender(giveBack, { injector: this.injector });
        else giveBack();
      }
      closed.next();
      closed.complete();
    };
    overlay.detachments().subscribe(close);
    return { overlay, content, backdropClick: overlay.backdropClick(), closed, close };
  }

  private trapFocus(overlay: OverlayRef, hidden: boolean): FocusTrap {
    const trap = this.focusTraps.create(overlay.overlayElement);
    // The content is drawn by then.
    setTimeout(() => {
      if (!overlay.hasAttached()) return;
      if (!hidden) return void trap.focusInitialElement({ preventScroll: true });
      const { overlayElement } = overlay;
      if (overlayElement.contains(document.activeElement)) return;
      // Screen readers say the dialog's name, and Tab goes on to its first control.
      const frame = overlayElement.querySelector<HTMLElement>('[role="dialog"]') ?? overlayElement;
      frame.tabIndex = -1;
      frame.setAttribute('data-holds-focus', 'tabindex');
      frame.focus({ preventScroll: true });
    });
    return trap;
  }
}

/** A page that is still coming to rest when it is tapped, or that moves as the keyboard goes, takes the pane along. */
const RESTING_MS = 400;

/** Also hears the scrolling of panels, which scroll by themselves. */
function closeOnScrollOf(anchor: Element, close: () => void): ScrollStrategy {
  let overlay: OverlayRef;
  let openedAt: number;
  const onScroll = ({ target }: Event): void => {
    if (!(target instanceof Node && target.contains(anchor))) return;
    if (performance.now() - openedAt < RESTING_MS) overlay.updatePosition();
    else close();
  };
  return {
    attach: (attached) => (overlay = attached),
    enable: () => {
      openedAt = performance.now();
      document.addEventListener('scroll', onScroll, { capture: true, passive: true });
    },
    disable: () => document.removeEventListener('scroll', onScroll, { capture: true }),
  };
}
