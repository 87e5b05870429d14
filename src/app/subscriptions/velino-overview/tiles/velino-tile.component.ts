/*
 * Picks a tile component by the feature's name and lets NgComponentOutlet create it. The feature
 * and its active state go on as inputs. A new feature object with the same name only updates these
 * inputs, while another name replaces the component.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, Type, computed, input } from '@angular/core';
import { VelinoFeature, VelinoFeatureName } from '../velino-overview';
import { AirComfortTileComponent, ClimateReportTileComponent, ValtryTileComponent } from './display-only-tiles';
import {
  AdaptiveHeatingTileComponent,
  FlowTemperatureOptimizationTileComponent,
  GeofencingTileComponent,
  HolidayModeTileComponent,
  OpenWindowDetectionTileComponent,
  PreheatBeforeArrivalTileComponent,
  TendraTileComponent,
} from './switchable-tiles';
import { VelinoFeatureTile } from './velino-feature-tile';

/**
 * The Record type makes the compiler demand a tile for each VelinoFeatureName. Each class has to
 * accept the inputs feature and active, as VelinoFeatureTile does.
 */
const velinoTileComponents: Record<VelinoFeatureName, Type<VelinoFeatureTile>> = {
  ADAPTIVE_HEATING: AdaptiveHeatingTileComponent,
  TENDRA: TendraTileComponent,
  FLOW_TEMPERATURE_OPTIMIZATION: FlowTemperatureOptimizationTileComponent,
  GEOFENCING: GeofencingTileComponent,
  HOLIDAY_MODE: HolidayModeTileComponent,
  OPEN_WINDOW_DETECTION: OpenWindowDetectionTileComponent,
  PREHEAT_BEFORE_ARRIVAL: PreheatBeforeArrivalTileComponent,
  AIR_COMFORT: AirComfortTileComponent,
  CLIMATE_REPORT: ClimateReportTileComponent,
  VALTRY: ValtryTileComponent,
};

/** Shows the tile that belongs to a feature. */
@Component({
  selector: 'app-velino-tile',
  imports: [NgComponentOutlet],
  template: `<ng-container *ngComponentOutlet="tile(); inputs: { feature: feature(), active: active() }" />`,
})
export class VelinoTileComponent {
  readonly feature = input.required<VelinoFeature>();
  readonly active = input(true);
  /**
   * The cast is not checked at run time. A name outside the table gives undefined, and the outlet
   * then shows nothing; sortFeatures in VelinoOverviewApiService keeps only names listed in
   * velinoFeatureOrder.
   */
  protected readonly tile = computed(() => velinoTileComponents[this.feature().name as VelinoFeatureName]);
}
