/*
 * Lays out a tile as an icon and a title, with either the projected text or a button below them.
 * The active input decides between these two. The button has no click handler: its click, whether
 * from a pointer or the keyboard, bubbles up to the tile around the frame, where VelinoFeatureTile
 * handles it.
 */
import { Component, input } from '@angular/core';

/**
 * Shared by all frames, so that no two have the same id. With equal ids, aria-labelledby could
 * name a button after another tile.
 */
let lastId = 0;

/**
 * Only the look of the badge; focus and clicks belong to the button around it.
 */
@Component({
  selector: 'app-velino-tile-badge',
  template: '<ng-content />',
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-width: 75px;
      min-height: 22px;
      padding: 0 12px;
      border-radius: 15px;
      font: var(--kvd-text-caption);
      font-weight: 600;
      color: var(--color-text-on-accent);
      background: var(--color-accent);
    }
  `,
})
class VelinoTileBadgeComponent {}

/** Icon, title, and what the feature does now or a badge. The badge's button offers the tile to the keyboard. */
@Component({
  selector: 'app-velino-tile-frame',
  imports: [VelinoTileBadgeComponent],
  template: `
    <span class="icon" aria-hidden="true"><ng-content select="[kivoIconGradient]" /></span>
    <h3 [id]="id + '-title'">{{ titleText() }}</h3>
    @if (active()) {
      <p><ng-content /></p>
    } @else {
      <button type="button" [id]="id" [attr.aria-labelledby]="id + ' ' + id + '-title'">
        <app-velino-tile-badge>{{ badgeText() }}</app-velino-tile-badge>
      </button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      min-height: 108px;
      padding: 12px;
      border-radius: var(--kvd-radius-m);
      font: var(--kvd-text-caption);
      overflow-wrap: break-word;
      background: var(--color-background-tertiary-lvl-1);
    }
    :host-context(.interactive) {
      cursor: pointer;
    }
    .icon {
      display: flex;
      margin-bottom: 8px;
      font-size: 24px;
    }
    h3 {
      font: inherit;
      font-weight: 600;
      -webkit-hyphens: auto;
      hyphens: auto;
    }
    h3:has(+ button) {
      margin-bottom: 13px;
    }
    p {
      color: var(--color-text-secondary);
    }
    button {
      align-self: start;
      max-width: 100%;
      margin-top: auto;
      padding-block: 1px;
      border-radius: 15px;
    }
  `,
})
export class TileFrameComponent {
  readonly titleText = input.required<string>();
  readonly active = input(true);
  readonly badgeText = input($localize`Enable`);
  /**
   * The first frame gets velino-tile-1 and its title velino-tile-1-title. The button's label joins
   * both, so it reads like "Enable Geofencing" and not just "Enable".
   */
  protected readonly id = `velino-tile-${++lastId}`;
}
