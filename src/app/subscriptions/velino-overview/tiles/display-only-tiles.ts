/*
 * Tiles for features that cannot be switched on from here. Each class adds only a template to
 * VelinoFeatureTile and sets no settingsStack, so isInteractive stays false and a tap does
 * nothing. The templates pass no active value to the frame, which keeps its default of true and
 * shows the text, never a badge.
 */
import { Component } from '@angular/core';
import { KivoIconAirComfortMonochromeComponent } from '../../../ui-kit/icons/inline/kivo-icon-air-comfort-monochrome.component';
import { KivoIconClimateReportButtonFlatComponent } from '../../../ui-kit/icons/inline/kivo-icon-climate-report-button-flat.component';
import { KivoIconValtryWidgetMonochromeComponent } from '../../../ui-kit/icons/inline/kivo-icon-valtry-widget-monochrome.component';
import { IconGradientDirective } from './icon-gradient.directive';
import { TileFrameComponent } from './tile-frame.component';
import { VelinoFeatureTile } from './velino-feature-tile';

/**
 * Written without a value, kivoIconGradient never equals false, so the icon always has its
 * gradient. The same attribute puts the icon into the frame's icon slot, while the text goes to
 * the default slot.
 */
@Component({
  selector: 'app-velino-air-comfort-tile',
  imports: [IconGradientDirective, KivoIconAirComfortMonochromeComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Air Comfort">
      <kivo-icon-air-comfort-monochrome kivoIconGradient />
      <ng-container i18n>Monitoring home climate</ng-container>
    </app-velino-tile-frame>
  `,
})
export class AirComfortTileComponent extends VelinoFeatureTile {}

@Component({
  selector: 'app-velino-climate-report-tile',
  imports: [IconGradientDirective, KivoIconClimateReportButtonFlatComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Climate Report">
      <kivo-icon-climate-report-button-flat kivoIconGradient />
      <ng-container i18n>Recording data</ng-container>
    </app-velino-tile-frame>
  `,
})
export class ClimateReportTileComponent extends VelinoFeatureTile {}

/**
 * The inputs feature and active are inherited, so VelinoTileComponent can bind them here too,
 * though the template reads neither.
 */
@Component({
  selector: 'app-velino-valtry-tile',
  imports: [IconGradientDirective, KivoIconValtryWidgetMonochromeComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Valtry">
      <kivo-icon-valtry-widget-monochrome kivoIconGradient />
      <ng-container i18n>Generating insights</ng-container>
    </app-velino-tile-frame>
  `,
})
export class ValtryTileComponent extends VelinoFeatureTile {}
