/*
 * Offers two segments, home and away, and hands the picked one to the parent through a two-way
 * model. The segment control works with positions, and the enum's numbers serve as these
 * positions, so no mapping stands between them.
 */
import { Component, model } from '@angular/core';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SegmentControlItemComponent } from '../../ui-kit/select/segment-control-item.component';
import { SegmentControlComponent } from '../../ui-kit/select/segment-control.component';

/**
 * The values are the positions of the segments in the template: Schedule is 0, the first item, and
 * AwaySettings is 1. Reordering one without the other would swap the views.
 */
export enum ScheduleView {
  Schedule,
  AwaySettings,
}

/** Switches between a week and its away settings. */
@Component({
  selector: 'app-home-away-tabs',
  imports: [SegmentControlComponent, SegmentControlItemComponent, SvgSymbolDirective],
  template: `
    <app-segment-control [activeSegment]="view()" (activeSegmentChange)="view.set($event)">
      <app-segment-control-item>
        <svg appSvgSymbol="home-mode" aria-hidden="true"></svg><span i18n="Presence|Somebody is at home">Home</span>
      </app-segment-control-item>
      <app-segment-control-item>
        <svg appSvgSymbol="away-mode" aria-hidden="true"></svg><span i18n="Nobody is at home">Away</span>
      </app-segment-control-item>
    </app-segment-control>
  `,
  styles: `
    :host {
      display: block;
      flex: none;
      padding: 4px var(--kvd-padding) 10px;
      container-type: inline-size;
    }
    /* Large text needs the room of the symbols. */
    @container (max-width: 14em) {
      :host app-segment-control-item svg {
        display: none;
      }
    }
  `,
})
export class HomeAwayTabsComponent {
  /**
   * Required, so the parent decides which segment is active at the start.
   */
  readonly view = model.required<ScheduleView>();
}
