/*
 * Renders a button for each tile and emits the value of the one that is clicked. The component
 * stores no choice: the parent passes the earlier answer back in as active, and the tile that
 * equals it gets aria-current, which also draws the outline. The other tiles bind null rather than
 * false, because the style matches the mere presence of the attribute.
 */
import { Component, input, output } from '@angular/core';
import { dropRepeatedClicks } from '../../ui-kit/buttons/drop-repeated-clicks';

export interface AnswerTile<T> {
  /**
   * Compared with === to the active answer, so objects match only by identity.
   */
  value: T;
  label: string;
  /**
   * Also the track key of the list, so the tiles of one question need different pictures.
   */
  picture: string;
  /**
   * The button's aria-label takes precedence over this text, so the button is named by its label
   * alone.
   */
  alt: string;
}

/** The answers to a question, side by side, each with a picture of what the user would see. */
@Component({
  selector: 'app-answer-tiles',
  template: `
    @for (tile of tiles(); track tile.picture) {
      <button
        type="button"
        class="b-widget b-widget--interactive"
        [attr.aria-label]="tile.label"
        [attr.aria-current]="tile.value === active() || null"
        (click)="answer.emit(tile.value)"
      >
        <img width="120" height="120" [src]="tile.picture" [alt]="tile.alt" />
        {{ tile.label }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(min(8rem, 100%), 1fr));
      gap: var(--kvd-gap-tiles);
      margin: 24px 0 16px;
    }
    button {
      align-items: center;
      gap: 8px;
      padding: 16px 12px;
      font-weight: 600;
      text-align: center;
      overflow-wrap: anywhere;
      color: var(--color-text-primary);
      background: var(--color-background-secondary-lvl-1);
    }
    button[aria-current] {
      box-shadow: inset 0 0 0 2px var(--color-accent);
    }
    img {
      max-width: 100%;
    }
  `,
})
export class AnswerTilesComponent<T> {
  readonly tiles = input.required<readonly AnswerTile<T>[]>();
  /** The answer that was given before. */
  readonly active = input<T>();
  readonly answer = output<T>();

  constructor() {
    dropRepeatedClicks();
  }
}
