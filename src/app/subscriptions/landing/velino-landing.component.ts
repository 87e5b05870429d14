/*
 * Presents Velino on top of the shared landing logic, which brings the offers, the click handlers
 * and the way to the paywall. It adds what a floating title bar needs: the bar is measured after a
 * render, and the result is kept as an offset for scrolling. The provider on the component
 * replaces the availability token for this page, the fields of its base class and the components
 * in its template.
 */
import { Component, ElementRef, afterNextRender, signal, viewChild } from '@angular/core';
import { of } from 'rxjs';
import { isDemo } from '../../base/start-mode';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { ClickScrollIntoViewDirective } from '../../ui-kit/behaviours/click-scroll-into-view.directive';
import { KivoIconAirComfortMonochromeComponent } from '../../ui-kit/icons/inline/kivo-icon-air-comfort-monochrome.component';
import { KivoIconClimateReportButtonFlatComponent } from '../../ui-kit/icons/inline/kivo-icon-climate-report-button-flat.component';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { VelinoPanelFooterComponent } from '../branding/velino-panel-footer.component';
import { VelinoPanelHeaderComponent } from '../branding/velino-panel-header.component';
import { ComparisonComponent } from './comparison.component';
import { homeFeatures } from './features';
import { LandingBase } from './landing-base';
import { LANDING_PARTS } from './landing-parts';

@Component({
  selector: 'app-velino-landing',
  imports: [
    ...LANDING_PARTS,
    CardBodyComponent,
    CardComponent,
    CardTitleComponent,
    ClickScrollIntoViewDirective,
    KivoIconAirComfortMonochromeComponent,
    KivoIconClimateReportButtonFlatComponent,
    VelinoPanelFooterComponent,
    VelinoPanelHeaderComponent,
  ],
  // The page speaks of Velino also where the home is of the other line, as the demo home is.
  providers: [{ provide: VELINO_AVAILABLE, useValue: of(true) }],
  templateUrl: './velino-landing.component.html',
  styleUrls: ['./landing.css', './velino-landing.component.css'],
})
export class VelinoLandingComponent extends LandingBase {
  /**
   * The click handlers of the base class, back and goToUpselling, report through this scope.
   */
  protected readonly analytics = analyticsScope('velinoPanel');
  protected readonly features = homeFeatures();
  /** The demo home has nothing to buy. */
  protected readonly isDemo = isDemo();

  /**
   * Yields the host element instead of the component instance, and undefined while no comparison
   * is rendered.
   */
  protected readonly featureComparisonElement = viewChild(ComparisonComponent, { read: ElementRef<HTMLElement> });
  /** The title bar floats over the content. */
  protected readonly scrollToOffset = signal(0);

  /**
   * A required query throws when it is read before the view has been created.
   */
  private readonly titleBar = viewChild.required(PanelHeaderComponent, { read: ElementRef<HTMLElement> });

  constructor() {
    super();
    // Waits for the render because the query has no result and the bar no height before it. The
    // offset is 0 until then; a bar 56 px high makes it 72, which leaves 16 px of space below the
    // bar.
    afterNextRender(() => this.scrollToOffset.set(this.titleBar().nativeElement.offsetHeight + 16));
  }
}
