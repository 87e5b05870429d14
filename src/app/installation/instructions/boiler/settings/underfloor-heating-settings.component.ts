import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TendraFacade } from '../../../../core/care/tendra.facade';
import { NavigationHelper } from '../../../../host/navigation/navigation-helper';
import { SettingsPageComponent } from '../../../../ui-kit/pages/settings-page.component';
import { YesNoRowsComponent } from './yes-no-rows.component';

@Component({
  selector: 'app-underfloor-heating-settings',
  imports: [SettingsPageComponent, YesNoRowsComponent],
  template: `
    <app-settings-page [titleText]="title" [backTo]="backTo" [loading]="isUpdating()">
      <section class="settings-section">
        <app-yes-no-rows
          [label]="title"
          [answer]="info()?.present"
          [busy]="isUpdating()"
          (choose)="tendraFacade.updateUnderfloorHeatingInfo($event)"
        />
        <p class="settings-hint" i18n>Select whether kivo⁠° is controlling any underfloor heating in your home.</p>
      </section>
    </app-settings-page>
  `,
})
export class UnderfloorHeatingSettingsComponent {
  protected readonly tendraFacade = inject(TendraFacade);
  protected readonly title = $localize`Underfloor Heating`;
  protected readonly backTo = inject(NavigationHelper).tendraSettingsPath();
  protected readonly info = toSignal(this.tendraFacade.underfloorHeatingInfo$);
  protected readonly isUpdating = toSignal(this.tendraFacade.isUpdatingUnderfloorHeatingInfo$, { requireSync: true });

  constructor() {
    this.tendraFacade.loadHeatingSystemInfoAndBoilerData();
  }
}
