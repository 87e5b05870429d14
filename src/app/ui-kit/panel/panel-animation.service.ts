import type { OverlayRef } from '@angular/cdk/overlay';
import { Injectable, Injector, afterNextRender, inject } from '@angular/core';
import { BehaviorSubject, Observable, filter, map } from 'rxjs';
import { AnimationHandle, playAnimation } from '../floating/play-animation';
import { shield } from '../floating/shield';

const EXPAND_MS = 380;
const COLLAPSE_MS = 300;
const EASING = 'cubic-bezier(0.2, 0.8, 0.2, 1)';
/** Leaves room for the shadow around the panel, which comes last and goes first. */
const OPEN_FRAME: Keyframe = { opacity: 1, transform: 'none', clipPath: 'inset(-80px round 90px)' };
const BARE_PANEL = 'inset(0 round 10px)';

/** A panel grows out of the tile that opened it, and goes back into it. The style sheet holds its open size. */
@Injectable({ providedIn: 'root' })
export class PanelAnimationService {
  /** Above this window width a panel is a card over the page; up to it, it fills the window. */
  static readonly EXPANDED_WIDTH = 500;

  private readonly injector = inject(Injector);
  private readonly expanded = new BehaviorSubject(false);
  private readonly sources = new WeakMap<OverlayRef, Element>();
  private nextSource?: Element;
  private running?: AnimationHandle;

  /** Notes the tile that opens the next panel. */
  growFrom(tile: Element): void {
    this.nextSource = tile;
  }

  expandAnimation(overlay: OverlayRef, instant: boolean): void {
    this.running?.cancel();
    this.expanded.next(false);
    if (this.nextSource) this.sources.set(overlay, this.nextSource);
    this.nextSource = undefined;
    const done = (): void => this.expanded.next(true);
    if (instant) {
      // The content has to exist before it can hear that its panel stands.
      afterNextRender(() => setTimeout(done), { injector: this.injector });
      return;
    }
    overlay.updatePosition(); // else it takes its place only after the next drawing
    const frames = [
      this.closedFrame(overlay),
      { opacity: 1, offset: 0.3 },
      { clipPath: BARE_PANEL, offset: 0.8 },
      OPEN_FRAME,
    ];
    shield(overlay, EXPAND_MS);
    this.running = playAnimation(overlay.overlayElement, frames, { duration: EXPAND_MS, easing: EASING });
    this.running.onDone(done);
  }

  collapseAnimation(overlay: OverlayRef): AnimationHandle {
    this.running?.cancel();
    this.expanded.next(false);
    overlay.backdropElement?.classList.remove('cdk-overlay-backdrop-showing');
    const frames = [
      OPEN_FRAME,
      { clipPath: BARE_PANEL, offset: 0.2 },
      { opacity: 1, offset: 0.5 },
      this.closedFrame(overlay),
    ];
    shield(overlay, COLLAPSE_MS);
    return playAnimation(overlay.overlayElement, frames, { duration: COLLAPSE_MS, easing: EASING });
  }

  /** Emits each time a panel has reached its open place, and at once for content that comes when it already stands. */
  getExpandAnimationDone(): Observable<void> {
    return this.expanded.pipe(
      filter(Boolean),
      map(() => undefined),
    );
  }

  onANarrowScreen(): boolean {
    return window.innerWidth <= PanelAnimationService.EXPANDED_WIDTH;
  }

  /** The panel as small as its tile and over it. Without a tile it is a little lower and smaller than when open. */
  private closedFrame(overlay: OverlayRef): Keyframe {
    const source = this.sources.get(overlay);
    const tile = source?.isConnected ? source.getBoundingClientRect() : undefined;
    const panel = overlay.overlayElement.getBoundingClientRect();
    if (!tile?.width || !panel.width) {
      const transform = `translate(${panel.width * 0.02}px, 32px) scale(0.96)`;
      return { opacity: 0, transform, clipPath: BARE_PANEL };
    }
    const scale = tile.width / panel.width;
    const below = Math.max(0, panel.height - tile.height / scale);
    return {
      opacity: 0,
      transform: `translate(${tile.left - panel.left}px, ${tile.top - panel.top}px) scale(${scale})`,
      clipPath: `inset(0 0 ${below}px 0 round ${24 / scale}px)`,
    };
  }
}
