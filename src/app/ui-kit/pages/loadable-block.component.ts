import { Component, input, output } from '@angular/core';
import { LoadStatus } from '../../base/keyed-loader';
import { ButtonComponent } from '../buttons/button.component';

/**
 * A part of a page that loads by itself: the element marked `placeholder` until its data is there, then its content,
 * or a few words and "Try again".
 */
@Component({
  selector: 'app-loadable-block',
  imports: [ButtonComponent],
  template: `
    @switch (state()) {
      @case ('ready') {
        <ng-content />
      }
      @case ('failed') {
        <div class="failed">
          <p role="alert" i18n>This could not be loaded.</p>
          <button type="button" kivoButton="tertiary" i18n (click)="retry.emit()">Try again</button>
        </div>
      }
      @default {
        <ng-content select="[placeholder]" />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }
    :host(:empty) {
      display: none;
    }
    .failed {
      display: grid;
      justify-items: center;
      gap: 8px;
      padding: 32px 16px;
      text-align: center;
    }
    p {
      margin: 0;
    }
  `,
  host: { '[attr.aria-busy]': 'state() === "loading" || null' },
})
export class LoadableBlockComponent {
  readonly state = input.required<LoadStatus>();
  readonly retry = output();
}
