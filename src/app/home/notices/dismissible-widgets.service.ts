import { Injectable, inject, signal } from '@angular/core';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { DismissWidgetService } from './dismiss-widget.service';

abstract class DismissibleWidget {
  private readonly dismissals = inject(DismissWidgetService);
  private readonly analytics = inject(AnalyticsService);
  private readonly dismissed = signal(true);
  /** True until the stored answer is known, so that a dismissed tile never flashes up. */
  readonly isDismissed = this.dismissed.asReadonly();

  protected constructor(
    readonly WIDGET_NAME: string,
    private readonly closedLabel: string,
  ) {
    this.dismissals.isDismissed(WIDGET_NAME).subscribe((isDismissed) => this.dismissed.set(isDismissed));
  }

  dismissWidget(): void {
    this.dismissals.dismissWidget(this.WIDGET_NAME);
    this.dismissed.set(true);
    this.analytics.trackEvent('closed', 'tariff', { event_label: this.closedLabel });
  }
}

@Injectable({ providedIn: 'root' })
export class AddDeviceWidgetService extends DismissibleWidget {
  constructor() {
    super('addDeviceWidget', 'closedAddDeviceWidget');
  }
}

@Injectable({ providedIn: 'root' })
export class ShopWidgetService extends DismissibleWidget {
  constructor() {
    super('shopWidget', 'closedShopWidget');
  }
}
