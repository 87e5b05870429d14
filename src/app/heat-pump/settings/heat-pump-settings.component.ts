import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { HeatPumpFacade } from '../../core/heat-pump/heat-pump.facade';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { FeedbackCardComponent } from '../../support';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import {
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HeatPumpSettingsService } from './heat-pump-settings.service';
import { heatingCurveTypeName } from './heating-curves';

@Component({
  selector: 'app-heat-pump-settings',
  imports: [
    ExternalLinkDirective,
    FeedbackCardComponent,
    ListComponent,
    ListItemComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    SettingsPageComponent,
  ],
  templateUrl: './heat-pump-settings.component.html',
  styles: `
    b {
      font-weight: 600;
    }
    /* The card is gone once the user has answered, and would leave its heading alone. */
    .more:has(app-feedback-card:empty) {
      display: none;
    }
  `,
})
export class HeatPumpSettingsComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly facade = inject(HeatPumpFacade);
  private readonly heatPumpSettingsService = inject(HeatPumpSettingsService);
  private readonly settings = toSignal(this.heatPumpSettingsService.settings$);
  private readonly heatPump = toSignal(this.facade.heatPump$);
  private readonly isHeatPumpLoading = toSignal(this.facade.isLoading$);

  protected readonly noticeType = NotificationMessageType.Info;
  protected readonly isMissing = toSignal(this.facade.isMissing$);
  protected readonly isLoading = computed(() => this.heatPumpSettingsService.isLoading() || this.isHeatPumpLoading());
  protected readonly isAvailable = computed(
    () => !!this.settings()?.heatingCurve.available && !!this.heatPump()?.heating.available,
  );
  protected readonly curveName = computed(() => heatingCurveTypeName(this.settings()?.heatingCurve.settingsType));

  constructor() {
    // A record that offers no heating may only be old, so the page asks once more.
    if (!this.heatPump()?.heating.available) this.facade.loadHeatPump();
  }

  protected loadAgain(): void {
    this.facade.loadHeatPump();
    this.heatPumpSettingsService.loadSettings();
  }

  protected openHeatingOptimization(): void {
    if (this.isAvailable())
      void this.stackRouter.pushRouteIfActive(['heating-optimization'], { relativeTo: this.route });
  }
}
