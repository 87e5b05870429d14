import { Component, computed, input } from '@angular/core';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';

/** The rooms that the report leaves out. */
@Component({
  selector: 'app-room-comfort-other',
  imports: [ExternalLinkDirective],
  template: `
    <h2 i18n>Other rooms</h2>
    @if (isSingleRoom()) {
      <p i18n>The following room is excluded from this report since the Quonel Basic does not support Air Comfort:</p>
    } @else {
      <p i18n>The following rooms are excluded from this report since the Quonel Basic does not support Air Comfort:</p>
    }
    <ul>
      @for (name of ineligibleRoomNames(); track $index) {
        <li>{{ name }}</li>
      }
    </ul>
    <p i18n>
      To enable the feature, another kivo&#8288;° device needs to be selected as the Measuring Device of the room.
      <a appExternalLink helpCenterArticle="airComfortBasicQNLMessageLearnMore">Learn more</a>.
    </p>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
      padding: 16px 20px 20px;
      border-radius: var(--kvd-radius-l);
      background: var(--color-background-secondary-lvl-1);
      overflow-wrap: anywhere;
    }
    h2 {
      font: var(--kvd-text-headline);
    }
    p {
      color: var(--color-text-secondary);
    }
    ul {
      padding-left: 1.25em;
      list-style: disc;
    }
    a {
      font-weight: 600;
      color: var(--color-text-primary);
    }
  `,
})
export class RoomComfortOtherComponent {
  readonly ineligibleRoomNames = input<string[]>([]);

  protected readonly isSingleRoom = computed(() => this.ineligibleRoomNames().length === 1);
}
