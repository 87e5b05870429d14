/*
 * Draws a bar for the title of a row and, if asked, a block for the lines beneath it. Rounded
 * corners and the divider depend on the place of the row among siblings of its type, so the rows
 * of a list must share one parent.
 */
import { Component, computed, input } from '@angular/core';

/**
 * In pixels.
 */
const LINE_HEIGHT = 16;

/** A list row that still loads. */
@Component({
  selector: 'app-skeleton-list-item',
  template: `
    <div class="primary"></div>
    @if (numberOfSecondaryTextLines() > 0) {
      <div class="secondary" [style.height.px]="secondaryHeight()"></div>
    }
  `,
  styleUrls: ['./skeletons.css'],
  styles: `
    :host {
      position: relative;
      display: flex;
      flex-direction: column;
      gap: 8px;
      justify-content: center;
      min-height: 55px;
      padding: 11px 16px;
      background: var(--skeleton-background);
    }
    :host(:first-of-type) {
      border-radius: 12px 12px 0 0;
    }
    :host(:last-of-type) {
      border-radius: 0 0 12px 12px;
    }
    :host(:only-of-type) {
      border-radius: 12px;
    }
    :host(:not(:last-of-type))::after {
      content: '';
      position: absolute;
      inset: auto 16px 0;
      height: 1px;
      background: var(--color-border);
    }
    div {
      border-radius: 12px;
      background: var(--color-bone);
    }
    .primary {
      width: 30%;
      height: 16px;
    }
  `,
  host: { 'aria-hidden': 'true' },
})
export class SkeletonListItemComponent {
  /**
   * Zero leaves the second block out, and with it the gap.
   */
  readonly numberOfSecondaryTextLines = input(0);
  /**
   * Three lines make one block of 48 px, not three bars.
   */
  protected readonly secondaryHeight = computed(() => this.numberOfSecondaryTextLines() * LINE_HEIGHT);
}
