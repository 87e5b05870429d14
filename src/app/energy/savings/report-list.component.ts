import { Component, computed, input } from '@angular/core';
import { EnergySavingsReport } from './energy-savings-report';
import { reportRows } from './report-items';
import { ReportListItemComponent } from './report-list-item.component';

/** The means by which the home saved, each with its share of the total. */
@Component({
  selector: 'app-report-list',
  imports: [ReportListItemComponent],
  template: `
    @if (rows().length) {
      <ul>
        @for (row of rows(); track row.item.title) {
          <li>
            <app-report-list-item [isLoading]="isLoading()" [item]="row.item">
              <span [textContent]="row.value"></span>
              @if (row.saved; as saved) {
                <small i18n>{{ saved }} saved</small>
              }
            </app-report-list-item>
          </li>
        }
      </ul>
    } @else if (esr()?.noDataAvailable) {
      <p i18n>There is no report for this month.</p>
    } @else {
      <p i18n>The heating hardly ran in this month, so there was little to save.</p>
    }
  `,
  styles: `
    ul,
    p {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 20px;
      padding: 16px;
      border-radius: var(--kvd-radius-m);
      background: var(--color-background-secondary-lvl-1);
    }
    p {
      color: var(--color-text-secondary);
    }
    small {
      font: var(--kvd-text-caption);
      font-weight: 600;
      color: var(--color-success);
    }
  `,
  host: { '[attr.aria-busy]': 'isLoading() || null' },
})
export class ReportListComponent {
  readonly isLoading = input.required<boolean>();
  readonly esr = input<EnergySavingsReport>();

  protected readonly rows = computed(() => reportRows(this.isLoading() ? undefined : this.esr()));
}
