/*
 * Draws a promotional card from its inputs and from the content that a parent projects into it.
 * The card keeps no state and does not know what is being sold: a click on its button leaves
 * through an output, and the parent decides what opens.
 */
import { Component, input, output } from '@angular/core';
import { ButtonComponent, ButtonLook } from '../../../ui-kit/buttons/button.component';
import { KivoIconCheckmarkComponent } from '../../../ui-kit/icons/inline/kivo-icon-checkmark.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';

/** What a subscription would bring. The element marked `logo` stands beside the heading, other content below it. */
@Component({
  selector: 'app-upsell-card',
  imports: [ButtonComponent, CardComponent, KivoIconCheckmarkComponent],
  template: `
    <app-card [showShadow]="false">
      <div class="stack">
        <div class="head">
          <ng-content select="[logo]" />
          <h2>{{ heading() }}</h2>
        </div>
        <ng-content />
        @if (advantages().length) {
          <ul>
            @for (advantage of advantages(); track advantage) {
              <li><kivo-icon-checkmark aria-hidden="true" />{{ advantage }}</li>
            }
          </ul>
        }
        <button type="button" [kivoButton]="buttonLook()" (click)="unlock.emit()">{{ buttonText() }}</button>
      </div>
    </app-card>
  `,
  styles: `
    :host {
      display: block;
    }
    .stack {
      display: flex;
      flex-direction: column;
      gap: 16px;
    }
    .head {
      display: flex;
      flex-wrap: wrap;
      gap: 12px;
      align-items: center;
    }
    h2 {
      flex: 1 1 11rem;
      min-width: 0;
      font: var(--kvd-text-headline);
    }
    /* Large text leaves no room for long words. */
    @container rows (max-width: 15rem) {
      .stack {
        hyphens: auto;
      }
    }
    ul {
      display: flex;
      flex-direction: column;
      gap: 8px;
    }
    li {
      display: flex;
      gap: 12px;
      overflow-wrap: anywhere;
    }
    kivo-icon-checkmark {
      flex: none;
      width: 20px;
      height: 1.34em;
    }
  `,
})
export class UpsellCardComponent {
  readonly heading = input.required<string>();
  /**
   * The list tracks an entry by its own text, so the entries should differ from each other. With
   * an empty array the whole list is left out, not just its items.
   */
  readonly advantages = input<readonly string[]>([]);
  /**
   * A parent that binds nothing gets this translated default, as the teasers in this folder do.
   */
  readonly buttonText = input($localize`Unlock now`);
  readonly buttonLook = input<ButtonLook>('primary');
  /**
   * Carries no value, since one card makes one offer and the parent already knows which.
   */
  readonly unlock = output();
}
