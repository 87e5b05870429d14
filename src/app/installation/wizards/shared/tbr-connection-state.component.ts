/*
 * Turns the current step into a list of rows and draws each as a notification with an icon and a
 * text. A row's number is its index everywhere: in the symbols, in the enum and in the arrays of
 * projected texts. The texts sit in templates, so that the row's state can pick which of its two
 * is rendered.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, input } from '@angular/core';
import {
  NotificationMessageIconComponent,
  NotificationMessageSubtitleComponent,
} from '../../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../../ui-kit/notices/notification-message.component';
import { ConnectionStateIconComponent, ConnectionStateIconType } from './connection-state-icon.component';

/**
 * The numeric order matters. `One` is 0 and serves as an array index, and `Done` is 3, beyond the
 * last row, so that all three rows count as finished.
 */
export enum TbrConnectionStep {
  One,
  Two,
  Three,
  Done,
}

const SYMBOLS = ['circle-one', 'circle-two', 'circle-three'] as const;

/**
 * How far a border router has come, in up to three rows. Each row takes two texts: `<span first>` until it is done,
 * then `<span firstDone>`, and so on with `second` and `third`.
 */
@Component({
  selector: 'app-tbr-connection-state',
  imports: [
    ConnectionStateIconComponent,
    NgTemplateOutlet,
    NotificationMessageComponent,
    NotificationMessageIconComponent,
    NotificationMessageSubtitleComponent,
  ],
  template: `
    <ng-template #first><ng-content select="[first]" /></ng-template>
    <ng-template #firstDone><ng-content select="[firstDone]" /></ng-template>
    <ng-template #second><ng-content select="[second]" /></ng-template>
    <ng-template #secondDone><ng-content select="[secondDone]" /></ng-template>
    <ng-template #third><ng-content select="[third]" /></ng-template>
    <ng-template #thirdDone><ng-content select="[thirdDone]" /></ng-template>

    @for (row of rows(); track row.step) {
      @let texts = row.isDone ? [firstDone, secondDone, thirdDone] : [first, second, third];
      <app-notification-message [type]="row.type" [showCloseButton]="false">
        <app-notification-message-icon>
          <app-connection-state-icon [iconType]="row.icon" [svgSymbolName]="row.symbol" />
        </app-notification-message-icon>
        <app-notification-message-subtitle>
          <ng-container [ngTemplateOutlet]="texts[row.step]" />
        </app-notification-message-subtitle>
      </app-notification-message>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
      margin-top: 16px;
    }
  `,
  host: { 'aria-live': 'polite' },
})
export class TbrConnectionStateComponent {
  readonly currentStep = input(TbrConnectionStep.One);
  /**
   * Hiding a row does not skip its step: with `currentStep` at `Two` and this row hidden, no row
   * shows a spinner.
   */
  readonly showSecondStep = input(true);
  readonly showThirdStep = input(true);

  protected readonly rows = computed(() =>
    SYMBOLS.map((symbol, step: TbrConnectionStep) => {
      // With `currentStep` at `Two`, which is 1, row 0 is done, row 1 spins and row 2 is pending.
      const isDone = this.currentStep() > step;
      const waiting = this.currentStep() === step ? ConnectionStateIconType.Spinner : ConnectionStateIconType.Pending;
      const type = isDone ? NotificationMessageType.Success : NotificationMessageType.Info;
      // A finished row keeps its numbered circle, and only the colour and the text change.
      return { step, symbol, isDone, type, icon: isDone ? ConnectionStateIconType.Success : waiting };
    }).filter(({ step }) => [true, this.showSecondStep(), this.showThirdStep()][step]),
  );
}
