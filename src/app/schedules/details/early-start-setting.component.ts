import { Component, model } from '@angular/core';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';

/** Whether a room heats ahead of its blocks. Saving the choice is up to the page. */
@Component({
  selector: 'app-smart-schedule-early-start-setting',
  imports: [ListComponent, SwitchRowComponent],
  template: `
    <app-list [elevationLevel]="1">
      <app-switch-row i18n-label label="Early Start" [(isOn)]="earlyStartEnabled" />
    </app-list>
    <!-- The texts for on and off both take their place, so that the sheet keeps its height under the finger. -->
    <div class="texts">
      <p [class.is-hidden]="!earlyStartEnabled()" i18n>
        When Early Start is activated kivo&#8288;° ensures that the desired temperature is already reached at the start
        of a schedule block.
      </p>
      <p [class.is-hidden]="earlyStartEnabled()" i18n>
        When Early Start is deactivated, kivo&#8288;° only starts heating at the scheduled time.
      </p>
    </div>
    <img width="220" height="120" i18n-alt alt="Early Start" [src]="earlyStartEnabled() ? onImage : offImage" />
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
      padding-block: 8px;
    }
    .texts {
      display: grid;
      padding-inline: 16px;
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
    p {
      grid-area: 1 / 1;
    }
    .is-hidden {
      visibility: hidden;
    }
    img {
      margin: 16px auto 0;
    }
  `,
})
export class EarlyStartSettingComponent {
  readonly earlyStartEnabled = model.required<boolean>();

  protected readonly onImage = 'assets/images/smart-schedule/early-start-on.svg';
  protected readonly offImage = 'assets/images/smart-schedule/early-start-off.svg';
}
