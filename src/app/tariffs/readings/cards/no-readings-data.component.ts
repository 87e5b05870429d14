/*
 * Fills the place of a chart with a centred message above a row of hours, so that the card keeps
 * the look of a time axis. While loading, two grey bones replace the heading, the reason and the
 * help link, but the axis stays. The reason is projected by the parent, so it can hold markup of
 * its own. The axis is hidden from screen readers, since it carries no data.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { SkeletonBoneComponent } from '../../../ui-kit/buttons/skeleton-bone.component';

/** Stands in a card instead of the chart: a heading and the reason that it is given, above a bare time axis. */
@Component({
  selector: 'app-no-readings-data',
  imports: [ExternalLinkDirective, SkeletonBoneComponent],
  template: `
    <div class="message">
      @if (loading()) {
        <app-skeleton-bone width="200px" height="14px" />
        <app-skeleton-bone width="350px" height="40px" />
      } @else {
        <h3>{{ heading() }}</h3>
        <div class="reason"><ng-content /></div>
        @if (offersHelp()) {
          <a appExternalLink helpCenterArticle="missingEnergyReadings" i18n>Why readings can be missing</a>
        }
      }
    </div>
    <div class="axis" aria-hidden="true">
      @for (hour of hours; track hour) {
        <span>{{ hour }}</span>
      }
    </div>
  `,
  styles: `
    :host,
    .message {
      display: flex;
      flex: 1;
      flex-direction: column;
    }
    .message {
      gap: 8px;
      align-items: center;
      justify-content: center;
      padding-block: 16px;
      text-align: center;
    }
    h3,
    .reason {
      max-width: min(100%, 22rem);
    }
    h3 {
      font: var(--kvd-text-body);
      font-weight: 600;
    }
    .reason {
      display: grid;
      gap: 8px;
      justify-items: center;
      color: var(--color-text-secondary);
    }
    a {
      padding-block: 4px;
    }
    .axis {
      display: flex;
      justify-content: space-between;
      padding-top: 5px;
      border-top: 1px solid var(--color-border);
      font-size: 10px;
      color: var(--color-chart-label);
    }
  `,
})
export class NoReadingsDataComponent {
  /**
   * Required even while loading, although it is not shown then.
   */
  readonly heading = input.required<string>();
  readonly loading = input(false);
  /**
   * The transform lets the bare attribute `offersHelp` in a template count as true.
   */
  readonly offersHelp = input(false, { transform: booleanAttribute });

  /**
   * The template tracks these by value, so they must differ from each other; 24 closes the day
   * rather than repeating the 0.
   */
  protected readonly hours = [0, 6, 12, 18, 24];
}
