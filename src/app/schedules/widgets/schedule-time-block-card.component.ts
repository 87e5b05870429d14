import { Component, booleanAttribute, computed, input, output } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { midnightTime } from '../../core/schedules/block-times';
import { Weekday } from '../../core/schedules/day-types';
import { UiScheduleBlock } from '../../core/schedules/display-blocks';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { ScheduleBlockType, cardClasses, cardText } from './block-content';
import { decimalCurrency } from './decimal-currency';

/** One block in words: from when to when, and what holds then. */
@Component({
  selector: 'app-schedule-time-block-card',
  imports: [CardComponent],
  template: `
    <app-card
      bigArrow
      backgroundColor="secondary-lvl-1"
      [class]="classes()"
      [class.clickable]="clickable()"
      [class.colored-background]="showBackgroundColors()"
      [class.highlighted]="highlighted()"
      [isClickable]="clickable()"
      [showShadow]="false"
      (clicked)="editScheduleBlock.emit(scheduleBlock())"
    >
      <div class="times" [id]="'startEndTime-' + idEnding()">{{ scheduleBlock().start }} - {{ end() }}</div>
      <div class="value" [id]="'scheduleTemperature-' + idEnding()">{{ text() }}</div>
    </app-card>
  `,
  styleUrl: './schedule-time-block-card.component.css',
})
export class ScheduleTimeBlockCardComponent {
  readonly scheduleBlock = input.required<UiScheduleBlock>();
  readonly weekday = input.required<Weekday>();
  readonly blockType = input<ScheduleBlockType>();
  readonly clickable = input(false, { transform: booleanAttribute });
  readonly highlighted = input(false, { transform: booleanAttribute });
  readonly showBackgroundColors = input(false, { transform: booleanAttribute });
  readonly editScheduleBlock = output<UiScheduleBlock>();

  private readonly priceUnit = toSignal(decimalCurrency('short'), { initialValue: '' });

  protected readonly idEnding = computed(() => this.weekday() + this.scheduleBlock().start);
  protected readonly end = computed(() => midnightTime(this.scheduleBlock().end));
  protected readonly classes = computed(() => cardClasses(this.scheduleBlock(), this.blockType()));
  protected readonly text = computed(() => cardText(this.scheduleBlock().content, this.blockType(), this.priceUnit()));
}
