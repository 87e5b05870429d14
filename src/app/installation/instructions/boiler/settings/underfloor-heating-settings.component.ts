/*
 * Asks whether underfloor heating is controlled and stores the answer as soon as a row is chosen.
 * The constructor starts the load, info follows the facade's stream, and present joins that stored
 * value with the call that updates it. While present is busy, both the page and the rows are told
 * so.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { serverValue } from '../../../../base/server-value';
import { TendraFacade } from '../../../../core/care/tendra.facade';
import { NavigationHelper } from '../../../../host/navigation/navigation-helper';
import { SettingsPageComponent } from '../../../../ui-kit/pages/settings-page.component';
import { YesNoRowsComponent } from './yes-no-rows.component';

@Component({
  selector: 'app-underfloor-heating-settings',
  imports: [SettingsPageComponent, YesNoRowsComponent],
  template: `
    <app-settings-page [titleText]="title" [backTo]="backTo" [loading]="present.busy()">
      <section class="settings-section">
        <app-yes-no-rows
          [label]="title"
          [answer]="present.shown()"
          [busy]="present.busy()"
          (choose)="present.choose($event)"
        />
        <p class="settings-hint" i18n>Select whether kivo⁠° is controlling any underfloor heating in your home.</p>
      </section>
    </app-settings-page>
  `,
})
export class UnderfloorHeatingSettingsComponent {
  private readonly tendraFacade = inject(TendraFacade);
  protected readonly title = $localize`Underfloor Heating`;
  protected readonly backTo = inject(NavigationHelper).tendraSettingsPath();
  private readonly info = toSignal(this.tendraFacade.underfloorHeatingInfo$);
  /**
   * Until the stream has emitted, info() is undefined and so is the value read here. The double
   * negation turns whatever is chosen into a strict boolean for the facade.
   */
  protected readonly present = serverValue(
    () => this.info()?.present,
    (present) => this.tendraFacade.updateUnderfloorHeatingInfo(!!present),
  );

  constructor() {
    this.tendraFacade.loadHeatingSystemInfoAndBoilerData();
  }
}
