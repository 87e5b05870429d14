/*
 * Lets the user say whether the home has a boiler and gives access to the flow in which its model
 * is chosen. Creating the page asks the facade to load the data, and the facade's streams come in
 * as signals. An answer passes through toggleBoilerPresence to present, whose second function
 * writes it back through the facade.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { serverValue } from '../../../../base/server-value';
import { TendraFacade } from '../../../../core/care/tendra.facade';
import { AnalyticsService } from '../../../../host/analytics/analytics.service';
import { NavigationHelper } from '../../../../host/navigation/navigation-helper';
import { ExternalLinkDirective } from '../../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../../ui-kit/buttons/button.component';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../../../ui-kit/pages/settings-page.component';
import { BoilerComponent } from '../boiler.component';
import { injectOpenBoilerFlow } from '../open-boiler-flow';
import { YesNoRowsComponent } from './yes-no-rows.component';

@Component({
  selector: 'app-boiler-settings',
  imports: [
    BoilerComponent,
    ButtonComponent,
    ExternalLinkDirective,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    YesNoRowsComponent,
  ],
  templateUrl: './boiler-settings.component.html',
})
export class BoilerSettingsComponent {
  private readonly tendraFacade = inject(TendraFacade);
  private readonly analytics = inject(AnalyticsService);
  /**
   * With requireSync, toSignal throws unless the stream emits as soon as it is subscribed to. In
   * return the signal has a value from the start, so isLoading never has to deal with undefined.
   */
  private readonly isLoadingInfo = toSignal(this.tendraFacade.isLoadingHeatingSystemInfo$, { requireSync: true });
  private readonly isLoadingBoiler = toSignal(this.tendraFacade.isLoadingBoilerData$, { requireSync: true });

  protected readonly backTo = inject(NavigationHelper).tendraSettingsPath();
  protected readonly openFlow = injectOpenBoilerFlow('settings');
  private readonly boiler = toSignal(this.tendraFacade.boilerInfo$);
  /**
   * Either answer sends found: null, which hasDetails counts as no details. A no sends id: null as
   * well, while a yes leaves id out of the update.
   */
  protected readonly present = serverValue(
    () => this.boiler()?.present,
    (present) =>
      this.tendraFacade.updateBoilerInfo(present ? { present, found: null } : { present, id: null, found: null }),
  );
  protected readonly boilerData = toSignal(this.tendraFacade.boilerData$);
  protected readonly isUpdating = toSignal(this.tendraFacade.isUpdatingBoilerInfo$, { requireSync: true });
  protected readonly isLoading = computed(() => this.isLoadingInfo() || this.isLoadingBoiler());
  /** The user has looked for the model in the catalogue, with or without success. */
  protected readonly hasDetails = computed(() => typeof this.boiler()?.found === 'boolean');

  constructor() {
    this.tendraFacade.loadHeatingSystemInfoAndBoilerData();
  }

  protected toggleBoilerPresence(present: boolean): void {
    // Choosing the ticked row again ends here, so it neither writes the answer nor counts as a new
    // event.
    if (this.present.shown() === present) return;
    void this.present.choose(present);
    this.analytics.trackEvent(present ? 'someBoiler' : 'noBoiler', 'boilerSelection', {
      event_label: 'screen:settings',
    });
  }
}
