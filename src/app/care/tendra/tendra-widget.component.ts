/*
 * Draws the Tendra tile for the home screen, either with a short description or with a lock and
 * the name of the plan that opens it. It handles no tap itself; that is up to the `open` function
 * of its entry.
 */
import { Component, computed } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isDemo } from '../../base/start-mode';
import { assistDisplayName, homeHasSorvoOrFreeFeatures } from '../../core/skills/home-skills';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';

@Component({
  selector: 'app-tendra-widget',
  imports: [RoomTileFrameComponent, SvgSymbolDirective],
  template: `
    <app-room-tile-frame prefix="tendra-" symbol="tendra-widget-xl" i18n-name name="Tendra" [isQuiet]="isLocked()">
      @if (isLocked()) {
        <svg appSvgSymbol="lock-closed" appSvgSize="16px" aria-label="" aria-hidden="true"></svg>
        <span i18n>Unlock with {{ assistName() }}</span>
      } @else {
        <span i18n>Care and repair</span>
      }
    </app-room-tile-frame>
  `,
})
export class TendraWidgetComponent {
  private readonly isAccessible = toSignal(homeHasSorvoOrFreeFeatures());

  protected readonly assistName = assistDisplayName();
  /**
   * Compares with false on purpose: access is undefined until it is known, and
   * `!this.isAccessible()` would flash the lock at users who have access. The demo is never
   * locked.
   */
  protected readonly isLocked = computed(() => this.isAccessible() === false && !isDemo());
}
