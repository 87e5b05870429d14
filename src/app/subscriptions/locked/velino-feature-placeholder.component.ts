/*
 * Draws a locked feature as a card: logo and title in the heading, then the projected content,
 * with settings and description in slots of their own. It emits no output itself, so a click on
 * the button reaches the page by bubbling up to the host element.
 */
import { Component, booleanAttribute, input } from '@angular/core';
import { TextAiDirective } from '../../ui-kit/behaviours/text-ai.directive';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';

/** A feature that Velino would unlock. The page listens to `click`; the heading's button offers it to the keyboard. */
@Component({
  selector: 'app-velino-feature-placeholder',
  imports: [TextAiDirective, VelinoLogoComponent],
  template: `
    <header>
      <app-velino-logo size="40" />
      <h2>
        <button type="button">
          <ng-content select="[card-title]" />&nbsp;
          @if (showSubscribeNow()) {
            <b><span kivoTextAi i18n>Subscribe now!</span></b>
          }
        </button>
      </h2>
    </header>
    <ng-content />
    <div class="settings"><ng-content select="[card-settings]" /></div>
    <div class="description"><ng-content select="[card-description]" /></div>
  `,
  styleUrl: './feature-placeholder.css',
  styles: `
    :host {
      --tint: var(--velino-gradient-20);
    }
  `,
})
export class VelinoFeaturePlaceholderComponent {
  /**
   * The transform lets a parent write the bare attribute for true. Leaving it out gives false, and
   * so does the text "false".
   */
  readonly showSubscribeNow = input(false, { transform: booleanAttribute });
}
