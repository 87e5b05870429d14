/*
 * Says that hot water could not be loaded and offers another try, without loading anything itself.
 */
import { Component, output } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';

/** In place of the state, when it could not be loaded. */
@Component({
  selector: 'app-dhw-unreachable',
  imports: [ButtonComponent],
  template: `
    <h2 i18n>Hot water cannot be reached</h2>
    <p i18n>It keeps running with its current settings. Check your Internet connection and try again.</p>
    <button type="button" kivoButton i18n (click)="tryAgain.emit()">Try again</button>
  `,
  styles: `
    h2 {
      margin-bottom: 8px;
      font: var(--kvd-text-title-2);
    }
    button {
      margin-top: 24px;
    }
  `,
})
export class DhwUnreachableComponent {
  /**
   * Carries no value. Loading is up to whoever shows this component; DhwDraft.loadAgain asks for
   * both the kind of hot water and its state.
   */
  readonly tryAgain = output();
}
