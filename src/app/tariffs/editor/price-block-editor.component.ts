/*
 * Edits one price block of one weekday and hands the day's new blocks to ElectricityTariffService,
 * where they join the unsaved edits; nothing is sent to Equira from here. The inputs day and index
 * pick the block, the block editor supplies the times and the price field the typed text. Saving
 * and deleting both end in apply, which goes back on success and otherwise shows why the block was
 * refused.
 */
import {
  Component,
  computed,
  inject,
  input,
  linkedSignal,
  numberAttribute,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { EquiraPriceBlock } from '../../core/equira/equira';
import { MayRefuseToBeLeft } from '../../host/navigation/can-deactivate.guard';
import { injectLeave } from '../../host/navigation/leave';
import {
  BlockEditorComponent,
  BlockTimes,
  ScheduleBlockError,
  Weekday,
  applyScheduleBlock,
  i18nWeekday,
} from '../../schedules';
import { ElectricityTariffService } from './electricity-tariff.service';
import { PriceFieldComponent } from './price-field.component';
import { parsePrice, priceAsTyped } from './typed-price';

const MINIMUM_MINUTES = 15;
const MAXIMUM_BLOCKS = 12;

/** Adds a block to a day of the time-of-use tariff, or changes one. Some hours may be free, or even earn money. */
@Component({
  selector: 'app-price-block-editor',
  imports: [BlockEditorComponent, PriceFieldComponent],
  template: `
    <app-block-editor
      [titleText]="titleText()"
      [daysText]="daysText()"
      [start]="block()?.start"
      [end]="block()?.end"
      [minimumMinutes]="minimumMinutes"
      [canDelete]="!!block() && blocks().length > 1"
      [canSave]="price() !== undefined"
      [(refusal)]="refusal"
      (save)="save($event)"
      (delete)="apply(undefined)"
      (back)="goBack()"
    >
      <app-price-field [(text)]="typedPrice" />
    </app-block-editor>
  `,
  host: { style: 'display: block; height: 100%' },
})
export class PriceBlockEditorComponent implements MayRefuseToBeLeft {
  private readonly service = inject(ElectricityTariffService);
  private readonly editor = viewChild.required(BlockEditorComponent);

  readonly day = input.required<Weekday>();
  /** -1 for a new block. */
  readonly index = input.required({ transform: numberAttribute });

  protected readonly minimumMinutes = MINIMUM_MINUTES;
  /** As they were when the editor opened. */
  protected readonly blocks = computed(() => untracked(this.service.editedTariff)?.schedule[this.day()] ?? []);
  /**
   * An index of -1 finds nothing, so the block is undefined: the title says that one is added, and
   * deleting is not offered.
   */
  protected readonly block = computed((): EquiraPriceBlock | undefined => this.blocks()[this.index()]);
  protected readonly titleText = computed(() =>
    this.block() ? $localize`Edit time block` : $localize`Add time block`,
  );
  protected readonly daysText = computed(() => i18nWeekday(this.day()));
  /**
   * Follows the block's price until the user types, and starts over from it if another block is
   * picked.
   */
  protected readonly typedPrice = linkedSignal(() => priceAsTyped(this.block()?.value));
  /**
   * Zero and negative prices are valid here: "−3,2" gives -3.2. Only text that is no price keeps
   * the block from being saved.
   */
  protected readonly price = computed(() => parsePrice(this.typedPrice()));
  protected readonly refusal = signal<string | null>(null);
  protected readonly goBack = injectLeave();

  canDeactivate(): boolean {
    // Compared as text, so "28," in place of "28" counts as a change although both mean 28.
    const isPriceChanged = this.typedPrice() !== priceAsTyped(this.block()?.value);
    return this.service.mayClose(isPriceChanged || this.editor().hasChangedTimes());
  }

  protected save(times: BlockTimes): void {
    const value = this.price();
    // The test is against undefined because a price of 0 has to pass.
    if (value !== undefined) this.apply({ ...times, value });
  }

  protected apply(block: EquiraPriceBlock | undefined): void {
    try {
      const blocks = applyScheduleBlock(block, this.blocks(), 'value', this.index(), MINIMUM_MINUTES, MAXIMUM_BLOCKS);
      // Not reached when applyScheduleBlock throws, so a refused block leaves the edited week as
      // it was.
      this.service.updateTariffScheduleState(this.day(), blocks);
      // After a deletion the block is undefined, and only the day is remembered.
      this.service.setEditedDayAndBlock(this.day(), block);
      this.goBack();
    } catch (error) {
      if (!(error instanceof ScheduleBlockError)) throw error;
      this.refusal.set(error.message);
    }
  }
}
