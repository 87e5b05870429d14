import { Component, inject, input } from '@angular/core';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import type { WizardState } from './wifi-wizard';

/** The header belongs to whoever shows the steps. */
export abstract class WizardHeader {
  abstract readonly titleText: string;
  abstract state(): Pick<WizardState, 'showBackButton' | 'showCloseButton'>;
  abstract back(): void;
  abstract disconnectAndClose(): void;
}

/** The frame of a step, whose header names the device. Its content finds its place as in `app-message-page`. */
@Component({
  selector: 'app-wizard-page',
  imports: [MessagePageComponent],
  template: `
    <app-message-page
      [titleText]="header.titleText"
      [heading]="heading()"
      [isLoading]="isLoading()"
      [leftButton]="header.state().showBackButton ? 'BACK' : undefined"
      [rightButton]="header.state().showCloseButton ? 'CLOSE' : undefined"
      (leftBtnClick)="header.back()"
      (rightBtnClick)="header.disconnectAndClose()"
    >
      <ng-content select="app-wizard-picture, [picture]" ngProjectAs="[picture]" />
      <ng-content />
      <ng-content select="button[kivoButton]" ngProjectAs="button[kivoButton]" />
    </app-message-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    :host ::ng-deep ol {
      display: grid;
      gap: 8px;
      margin-bottom: 12px;
      padding-inline-start: 1.5em;
      list-style: decimal;
    }
  `,
})
export class WizardPageComponent {
  readonly heading = input.required<string>();
  readonly isLoading = input(false);

  protected readonly header = inject(WizardHeader);
}
