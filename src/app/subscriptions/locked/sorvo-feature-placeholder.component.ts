import { Component } from '@angular/core';
import { KivoIconSorvoComponent } from '../../ui-kit/icons/inline/kivo-icon-sorvo.component';

/** A feature that Sorvo would unlock. The page listens to `click`; the heading's button offers it to the keyboard. */
@Component({
  selector: 'app-sorvo-feature-placeholder',
  imports: [KivoIconSorvoComponent],
  template: `
    <header>
      <kivo-icon-sorvo aria-hidden="true" />
      <h2>
        <button type="button"><ng-content select="[card-title]" /></button>
      </h2>
    </header>
    <ng-content />
    <div class="settings"><ng-content select="[card-settings]" /></div>
    <div class="description"><ng-content select="[card-description]" /></div>
  `,
  styleUrl: './feature-placeholder.css',
  styles: `
    :host {
      --tint: linear-gradient(rgb(103 201 49 / 0.1) 0 0);
    }
    :host-context([data-theme='dark']) {
      --tint: linear-gradient(rgb(103 201 49 / 0.2) 0 0);
    }
  `,
})
export class SorvoFeaturePlaceholderComponent {}
