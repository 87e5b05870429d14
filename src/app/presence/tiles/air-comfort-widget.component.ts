import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { formatPercent } from '../../base/format-number';
import { isDemo } from '../../base/start-mode';
import { RoomFacade } from '../../core/rooms/room.facade';
import { assistDisplayName, homeHasSorvoOrFreeFeatures } from '../../core/skills/home-skills';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { RoomTileFrameComponent } from '../../ui-kit/tiles/room-tile-frame.component';

/** The way to the air-comfort report. It shows what the rooms measure, because the report itself is never refreshed. */
@Component({
  selector: 'app-air-comfort-widget',
  imports: [RoomTileFrameComponent, SvgSymbolDirective],
  template: `
    <app-room-tile-frame prefix="air-comfort-" symbol="air-comfort" i18n-name name="Air Comfort" [isQuiet]="isLocked()">
      @if (isLocked()) {
        <svg appSvgSymbol="lock-closed" appSvgSize="16px" aria-label="" aria-hidden="true"></svg>
        <span i18n>Unlock with {{ assistName() }}</span>
      } @else if (humidity(); as range) {
        <span i18n>Humidity {{ range }}</span>
      } @else {
        <span i18n>Advice for your rooms</span>
      }
    </app-room-tile-frame>
  `,
})
export class AirComfortWidgetComponent {
  private readonly rooms = toSignal(inject(RoomFacade).onlineRooms$, { initialValue: [] });
  private readonly isAccessible = toSignal(homeHasSorvoOrFreeFeatures());

  protected readonly assistName = assistDisplayName();
  protected readonly isLocked = computed(() => this.isAccessible() === false && !isDemo());
  protected readonly humidity = computed(() => {
    const measured = this.rooms().flatMap((room) => room.sensorDataPoints?.humidity?.percentage ?? []);
    if (!measured.length) return undefined;
    const [lowest, highest] = [Math.min(...measured), Math.max(...measured)].map(Math.round);
    return (lowest < highest ? `${lowest}–` : '') + formatPercent(highest, 0);
  });
}
