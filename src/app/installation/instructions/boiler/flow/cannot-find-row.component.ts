import { Component } from '@angular/core';
import { SvgSymbolDirective } from '../../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';

/** The last row of a step, in a list of its own. Its owner handles the click. */
@Component({
  selector: 'app-cannot-find-row',
  imports: [ListComponent, ListItemComponent, SvgSymbolDirective],
  template: `
    <app-list [elevationLevel]="1">
      <app-list-item interactive>
        <svg icon appSvgSymbol="question" aria-hidden="true"></svg>
        <span primary-text><ng-content /></span>
      </app-list-item>
    </app-list>
  `,
})
export class CannotFindRowComponent {}
