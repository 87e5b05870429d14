import { Component } from '@angular/core';
import { PlaceholderQuickActionComponent } from './placeholder-quick-action.component';

/** Keeps the place of the quick actions until their code is there. */
@Component({
  selector: 'app-placeholder-toolbar',
  imports: [PlaceholderQuickActionComponent],
  template: `
    <ul class="home-action-button-list">
      @for (place of [1, 2, 3]; track place) {
        <li><app-placeholder-quick-action /></li>
      }
    </ul>
  `,
  styleUrl: './home-action-toolbar.component.css',
  host: { 'aria-hidden': 'true' },
})
export class PlaceholderToolbarComponent {}
