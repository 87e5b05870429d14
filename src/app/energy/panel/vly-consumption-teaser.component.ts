/*
 * Gathers what the template needs to show a home without Valtry its free cards, the offers and a
 * locked sample graph. The consumption service is injected without being provided here, so it is
 * shared with the surrounding panel, while the type service is the component's own. What can be
 * offered depends on the home and on the available skills, both read as signals.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { AboutCardComponent } from '../cards/about-card.component';
import { EcogazConsumptionOutlookCardComponent } from '../cards/ecogaz-consumption-outlook-card.component';
import { EnergySavingsReportCardComponent } from '../cards/energy-savings-report-card.component';
import { LockOverlayComponent } from '../cards/lock-overlay.component';
import {
  EquiraTeaserComponent,
  SorvoTeaserComponent,
  VelinoTeaserComponent,
} from '../cards/upselling/upselling-teasers.component';
import { CostSimulatorCardComponent } from '../cost-simulator/cost-simulator-card.component';
import { ValtryConsumptionService } from '../data/valtry-consumption.service';
import { VlyConsumptionTypeService } from '../data/vly-consumption-type.service';
import { GraphHeaderComponent } from '../graph/graph-header.component';
import { sampleSeries } from '../graph/sample-month';
import { ValtryGraphComponent } from '../graph/valtry-graph.component';

/** For a home without Valtry: the cards that are free, the offer, and a graph of invented figures under a lock. */
@Component({
  selector: 'app-vly-consumption-teaser',
  imports: [
    AboutCardComponent,
    CardComponent,
    CostSimulatorCardComponent,
    EcogazConsumptionOutlookCardComponent,
    EnergySavingsReportCardComponent,
    EquiraTeaserComponent,
    GraphHeaderComponent,
    LoadableBlockComponent,
    LockOverlayComponent,
    SorvoTeaserComponent,
    ValtryGraphComponent,
    VelinoTeaserComponent,
  ],
  providers: [VlyConsumptionTypeService],
  templateUrl: './vly-consumption-teaser.component.html',
  styleUrl: './cards.css',
  styles: `
    .locked {
      isolation: isolate;
    }
    /* The lock covers the card's padding too, so that no edge shows where the grey ends. */
    app-lock-overlay {
      margin: -16px;
    }
  `,
})
export class VlyConsumptionTeaserComponent {
  protected readonly consumption = inject(ValtryConsumptionService);
  /**
   * requireSync takes undefined out of the type, and in return toSignal throws if the stream does
   * not emit at once on subscription. The stream must therefore have a current value from the
   * start.
   */
  protected readonly consumptionType = toSignal(inject(VlyConsumptionTypeService).consumptionType$, {
    requireSync: true,
  });
  /**
   * Undefined until the home has answered, so a template condition treats the unknown case like
   * false.
   */
  protected readonly homeHasHeatPumpAndNoRooms = toSignal(inject(HomeFacade).hasHeatPumpAndNoRooms$);
  protected readonly velinoAvailable = toSignal(inject(VELINO_AVAILABLE));
  /**
   * Made once for each instance, so the figures of the graph are not built anew at every change
   * detection.
   */
  protected readonly sample = sampleSeries();

  constructor() {
    // Reported once when the component is created. Another month shown in the same instance is not
    // reported again.
    analyticsScope('valtry').shown('teaser');
  }
}
