import { Component, input } from '@angular/core';

/** A bar with the element marked `date` over its left end, and the one marked `value` behind it. */
@Component({
  selector: 'app-room-breakdown-bar',
  template: `
    <div class="area">
      <div class="bar"></div>
      <div class="date"><ng-content select="[date]" /></div>
    </div>
    <div class="value"><ng-content select="[value]" /></div>
  `,
  styleUrl: './room-breakdown-bar.component.css',
  host: { '[class.current]': 'type() === "current"', '[style.--length.%]': 'percentage()' },
})
export class RoomBreakdownBarComponent {
  readonly percentage = input.required<number>();
  readonly type = input.required<'current' | 'lastYear'>();
}
