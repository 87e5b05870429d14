/*
 * Shows the stored heating bills as rows and opens the form for a new or an existing one. The rows
 * are computed from the bills that ValtryService streams and from the display unit, so a change of
 * either one redraws them. The list component gets the request to fetch as well, and reports the
 * id of what was opened.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { ValtryService } from '../../data/valtry.service';
import { EntryListComponent } from '../entries/entry-list.component';
import { amountText, periodText, priceText } from '../entries/entry-rules';

@Component({
  selector: 'app-heating-bills',
  imports: [EntryListComponent],
  template: `
    <app-entry-list
      i18n-titleText
      titleText="Heating Bills"
      image="assets/images/valtry/heating-bill.svg"
      i18n-imageAlt
      imageAlt="Heating Bill"
      i18n-text
      text="By regularly adding data from your heating bill, you will help us improve the estimation of your consumption."
      i18n-addText
      addText="Add Heating Bills"
      [rows]="rows()"
      [fetch]="fetch$"
      (opened)="openHeatingBillsInputPanel($event)"
    />
  `,
})
export class HeatingBillsComponent {
  private readonly valtry = inject(ValtryService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  /**
   * requireSync makes toSignal throw unless the stream emits at once on subscription. In return
   * the signal is never undefined.
   */
  private readonly bills = toSignal(this.valtry.heatingBills$, { requireSync: true });

  readonly consumptionDisplayUnit = input<string>();

  /**
   * Created once, so the binding hands the list the same observable at every change detection.
   */
  protected readonly fetch$ = this.valtry.fetchHeatingBills();
  /**
   * The bills keep the order in which the service gives them. 3150 cents show as 31.50 per unit.
   */
  protected readonly rows = computed(() => {
    const unit = this.consumptionDisplayUnit();
    return this.bills().map((bill) => ({
      id: bill.id,
      primary: periodText(bill),
      // "Unit Price" is the same in every language.
      secondary: `Unit Price - ${priceText(bill.unitPriceInCents, this.valtry.currency, unit)}`,
      value: amountText(bill.consumption, unit),
    }));
  });

  protected openHeatingBillsInputPanel(id: string): void {
    // An empty id stands for a new bill and adds no segment, so the path is "heating-bills"; the
    // id 7 gives "heating-bills" and "7".
    const path = ['heating-bills', ...(id ? [id] : [])];
    void this.stackRouter.pushRouteIfActive(path, { relativeTo: this.route }, { context: 'heating-bills' });
  }
}
