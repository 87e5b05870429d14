/*
 * Lays out an insight card so that symbol and words stand side by side and wrap below each other
 * when the words have less than about 9em. Callers project their sentence into the content slot.
 * Its bold parts are styled through ::ng-deep, since projected elements do not carry this
 * component's style scope.
 */
import { Component, input } from '@angular/core';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';

/** The frame of the heating insights: a symbol, a title, and the content as the detail line. */
@Component({
  selector: 'app-insight-card',
  imports: [CardComponent, CardTitleComponent, SvgSymbolDirective],
  template: `
    <app-card backgroundColor="tertiary-lvl-0" [showShadow]="false">
      <div class="insight">
        <svg appSvgSpriteFile="valtryIcons" appSvgSize="48px" aria-hidden="true" [appSvgSymbol]="symbol()"></svg>
        <div class="words">
          <app-card-title>{{ titleText() }}</app-card-title>
          <ng-content />
        </div>
      </div>
    </app-card>
  `,
  styles: `
    app-card {
      height: 100%;
      align-items: center;
    }
    .insight {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 12px;
      align-items: center;
    }
    .words {
      flex: 1 1 9em;
      min-width: 0;
    }
    app-card-title {
      margin: 0 0 2px;
    }
    .words ::ng-deep b {
      font-weight: 600;
    }
  `,
})
export class InsightCardComponent {
  /**
   * Looked up in the sprite file valtryIcons, so the name must exist there.
   */
  readonly symbol = input.required<SymbolName>();
  /**
   * Shown as given; the caller has to pass text that is already translated.
   */
  readonly titleText = input.required<string>();
}
