/*
 * Connects Valtry's stored tariffs to a generic entry list. The rows are derived from the
 * service's tariffs signal, so they follow each change of it, while the list gets the fetch as an
 * observable of its own. A press in the list comes back as an id and ends in a route pushed
 * relative to this page.
 */
import { Component, computed, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ValtryService } from '../../data/valtry.service';
import { EntryListComponent } from '../entries/entry-list.component';
import { periodText, priceText, sortTariffs } from '../entries/entry-rules';

@Component({
  selector: 'app-energy-tariffs',
  imports: [EntryListComponent],
  template: `
    <app-entry-list
      i18n-titleText
      titleText="Energy Tariff"
      image="assets/images/valtry/energy-tariff.svg"
      i18n-imageAlt
      imageAlt="Energy Tariff"
      i18n-text
      text="Add your energy tariff and update it when it changes to get more accurate and personalised estimates for every month covered."
      i18n-addText
      addText="Add Energy Tariff"
      [rows]="rows()"
      [fetch]="fetch$"
      (opened)="openTariffsInputPanel($event)"
    />
  `,
})
export class EnergyTariffsComponent {
  private readonly valtry = inject(ValtryService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);

  protected readonly fetch$ = this.valtry.fetchTariffs();
  /**
   * Missing tariffs count as an empty list, so the list gets an array in either case.
   */
  protected readonly rows = computed(() =>
    sortTariffs(this.valtry.tariffs() ?? []).map((tariff) => ({
      id: tariff.id,
      primary: periodText(tariff),
      value: priceText(tariff.tariffInCents, this.valtry.currency, tariff.unit),
    })),
  );

  /**
   * An id leads to its edit page, an empty one to the add page: 't1' gives edit/t1, '' gives add.
   */
  protected openTariffsInputPanel(id: string): void {
    const path = id ? ['edit', id] : ['add'];
    void this.stackRouter.pushRouteIfActive(path, { relativeTo: this.route }, { context: 'tariff-panel' });
  }
}
