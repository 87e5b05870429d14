/*
 * Draws a person as a coloured disc with an initial next to two lines of text. All of it follows
 * from the inputs, and the large variant differs only by a class on the host.
 */
import { Component, booleanAttribute, computed, input } from '@angular/core';

/** The content of a row that stands for a person: an initial on a coloured disc, and two lines. */
@Component({
  selector: 'app-person-row',
  template: `
    <span class="avatar" aria-hidden="true" [style.background]="color()">{{ initial() }}</span>
    <span class="lines">
      <span class="primary">{{ primary() }}</span>
      <span class="secondary">{{ secondary() }}</span>
    </span>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      gap: 12px;
      align-items: center;
      min-width: 0;
    }
    .avatar {
      display: grid;
      flex: none;
      place-items: center;
      width: 40px;
      height: 40px;
      border-radius: 50%;
      font-size: 17px;
      font-weight: 600;
      color: #0f2235;
    }
    .lines {
      display: grid;
      overflow-wrap: anywhere;
    }
    .secondary {
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
    :host(.is-large) {
      gap: 16px;
      padding-block: 8px;
    }
    :host(.is-large) .avatar {
      width: 64px;
      height: 64px;
      font-size: 28px;
    }
    :host(.is-large) .primary {
      font: var(--kvd-text-headline);
    }
  `,
  host: { '[class.is-large]': 'large()' },
})
export class PersonRowComponent {
  /**
   * Used directly as the CSS background of the disc.
   */
  readonly color = input.required<string>();
  readonly primary = input.required<string>();
  readonly secondary = input('');
  /**
   * The transform lets a bare "large" attribute count as true.
   */
  readonly large = input(false, { transform: booleanAttribute });

  /**
   * Spreading splits the text by code points, so a first character made of two UTF-16 units, such
   * as an emoji, stays whole where an index into the string would cut it. " anna" gives "A". Blank
   * text gives undefined, and the disc stays empty.
   */
  protected readonly initial = computed(() => [...this.primary().trim()][0]?.toUpperCase());
}
