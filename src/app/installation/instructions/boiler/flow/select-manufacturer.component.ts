/*
 * Lets the user search for the boiler's manufacturer, the first step of the flow. Typed text goes
 * through the flow service into the query of the API service, whose results are read here and
 * passed to the search frame. A tap hands the manufacturer to the flow service, which stores it
 * and opens the model search. The text and scroll position live in that service too, so they are
 * still there when the user comes back.
 */
import { Component, inject, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { BoilerApiService } from '../../../../core/care/boiler-api.service';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';
import { BoilerDetailsGuideComponent } from './boiler-details-guide.component';
import { CannotFindRowComponent } from './cannot-find-row.component';
import { SearchStepComponent } from './search-step.component';

@Component({
  selector: 'app-select-manufacturer',
  imports: [BoilerDetailsGuideComponent, CannotFindRowComponent, ListComponent, ListItemComponent, SearchStepComponent],
  template: `
    <app-boiler-search-step
      i18n-titleText
      titleText="Select manufacturer"
      i18n-placeholder
      placeholder="e.g. Vaillant"
      [text]="flow.manufacturerSearchText()"
      [results]="manufacturers()"
      [(scrollPosition)]="flow.scrollPositions.manufacturers"
      (typed)="flow.onManufacturerSearchInput($event)"
      (retry)="flow.onManufacturerSearchInput(flow.manufacturerSearchText(), true)"
      (back)="back.emit()"
    >
      <app-boiler-details-guide guide i18n>Who made your boiler?</app-boiler-details-guide>
      @if (manufacturers()?.length) {
        <h2 class="results-title" i18n>Boiler manufacturers</h2>
        <app-list [elevationLevel]="1">
          @for (manufacturer of manufacturers(); track manufacturer.id) {
            <app-list-item interactive arrow (click)="flow.onManufacturerClick(manufacturer)">
              <span primary-text>{{ manufacturer.name }}</span>
            </app-list-item>
          }
        </app-list>
      } @else {
        <p class="no-results" role="status" i18n>Nothing matches your search. Try a part of the name.</p>
      }
      <app-cannot-find-row i18n (click)="flow.canNotFindManufacturer()"
        >I cannot find my manufacturer</app-cannot-find-row
      >
    </app-boiler-search-step>
  `,
  styleUrl: './steps.css',
})
export class SelectManufacturerComponent {
  readonly back = output();

  protected readonly flow = inject(AddBoilerDetailsService);
  /**
   * Without `requireSync` this is undefined until the first results arrive, hence the `?.` in the
   * template. The search frame hides the projected content for that time, so "Nothing matches your
   * search" appears for an empty array but not for results that have yet to come.
   */
  protected readonly manufacturers = toSignal(inject(BoilerApiService).manufacturersTypeaheadResults$);
}
