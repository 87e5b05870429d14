import { Directive, ElementRef, afterRenderEffect, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent } from 'rxjs';

const WIDE_TILE_HEIGHT = 154;
const LOWEST_TILE_HEIGHT = 144;

/** Up to 480 px a tile keeps the shape of the wide ones, 167 by 144, and is never lower. */
const tileHeight = (windowWidth: number, tileWidth: number): number =>
  windowWidth > 480 ? WIDE_TILE_HEIGHT : Math.max(LOWEST_TILE_HEIGHT, Math.round((tileWidth * 144) / 167));

/** Gives the rows of a grid of tiles their height; `tile-grid.css` gives the rest. */
@Directive({ selector: '[appTileGrid]' })
export class TileGridDirective {
  private readonly grid = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    afterRenderEffect(() => this.updateTileHeight());
    fromEvent(window, 'resize')
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.updateTileHeight());
  }

  private updateTileHeight(): void {
    const tile = this.grid.firstElementChild;
    if (!tile) return;
    // A tile that has its row to itself does not grow with its width.
    const height = tileHeight(window.innerWidth, Math.min(tile.clientWidth, this.grid.clientWidth / 2));
    // Large text needs room for the figure, the name and two lines of caption.
    this.grid.style.setProperty('--tile-height', `max(${height}px, 4.5rem + 72px)`);
  }
}
