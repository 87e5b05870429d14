/*
 * Gives the shared landing logic its Sorvo template and styles; scrolling, closing and the way to
 * the paywall come from the base class.
 */
import { Component } from '@angular/core';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { PanelFooterComponent } from '../../ui-kit/panel/panel-footer.component';
import { LandingBase } from './landing-base';
import { LANDING_PARTS } from './landing-parts';

@Component({
  selector: 'app-sorvo-panel',
  imports: [...LANDING_PARTS, PanelFooterComponent],
  templateUrl: './sorvo-panel.component.html',
  styleUrls: ['./landing.css', './sorvo-panel.component.css'],
})
export class SorvoPanelComponent extends LandingBase {
  /**
   * Assigned after the base constructor has run, so the base may use it only in later calls.
   */
  protected readonly analytics = analyticsScope('zvPanel');
}
