/*
 * Tiles for features that can be off. Each passes its active input to the frame, which swaps the
 * text for a badge, and to the icon, which loses its gradient. Each also sets settingsStack, and
 * that makes the tile interactive while it is inactive. A tap then runs onClick of the base class,
 * which calls this function and navigates to the stack it returns. Most tiles take over a path
 * function as it is, while the one for preheating builds its stack from the feature.
 */
import { Component } from '@angular/core';
import type { StackEntry } from '../../../host/navigation/stack-state';
import { KivoIconAiComponent } from '../../../ui-kit/icons/inline/kivo-icon-ai.component';
import { KivoIconAutomatedFlowTemperatureOptimizationComponent } from '../../../ui-kit/icons/inline/kivo-icon-automated-flow-temperature-optimization.component';
import { KivoIconGeofencingComponent } from '../../../ui-kit/icons/inline/kivo-icon-geofencing.component';
import { KivoIconHolidayModeComponent } from '../../../ui-kit/icons/inline/kivo-icon-holiday-mode.component';
import { KivoIconOpenWindowComponent } from '../../../ui-kit/icons/inline/kivo-icon-open-window.component';
import { KivoIconPreheatingComponent } from '../../../ui-kit/icons/inline/kivo-icon-preheating.component';
import { KivoIconTendraMonochromeComponent } from '../../../ui-kit/icons/inline/kivo-icon-tendra-monochrome.component';
import { IconGradientDirective } from './icon-gradient.directive';
import { TileFrameComponent } from './tile-frame.component';
import { VelinoFeatureTile } from './velino-feature-tile';

/**
 * While active() is false the directive gives no fill, so the icon falls back to its own colour.
 * The bound attribute still puts the icon into the frame's icon slot in both states.
 */
@Component({
  selector: 'app-velino-adaptive-heating-tile',
  imports: [IconGradientDirective, KivoIconAiComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Adaptive Heating" [active]="active()">
      <kivo-icon-ai [kivoIconGradient]="active()" />
      <ng-container i18n>Learning and optimizing control</ng-container>
    </app-velino-tile-frame>
  `,
})
export class AdaptiveHeatingTileComponent extends VelinoFeatureTile {
  /**
   * The function is stored, not its result, so the stack is built at the tap. The base class sets
   * paths before this initialiser runs. The function is later called on the tile, so it must not
   * count on NavigationHelper being its `this`.
   */
  protected override readonly settingsStack = this.paths.adaptiveHeatingSettingsStack;
}

/**
 * The text describes a feature at work, which fits because the frame shows it only while active()
 * is true.
 */
@Component({
  selector: 'app-velino-tendra-tile',
  imports: [IconGradientDirective, KivoIconTendraMonochromeComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Tendra" [active]="active()">
      <kivo-icon-tendra-monochrome [kivoIconGradient]="active()" />
      <ng-container i18n>Monitoring system health</ng-container>
    </app-velino-tile-frame>
  `,
})
export class TendraTileComponent extends VelinoFeatureTile {
  protected override readonly settingsStack = this.paths.tendraSettingsStack;
}

@Component({
  selector: 'app-velino-flow-temperature-optimization-tile',
  imports: [IconGradientDirective, KivoIconAutomatedFlowTemperatureOptimizationComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Flow Temperature Optimization" [active]="active()">
      <kivo-icon-automated-flow-temperature-optimization [kivoIconGradient]="active()" />
      <ng-container i18n>Adjusting flow temperature</ng-container>
    </app-velino-tile-frame>
  `,
})
export class FlowTemperatureOptimizationTileComponent extends VelinoFeatureTile {
  protected override readonly settingsStack = this.paths.flowTemperatureOptimizationSettingsStack;
}

@Component({
  selector: 'app-velino-geofencing-tile',
  imports: [IconGradientDirective, KivoIconGeofencingComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Geofencing" [active]="active()">
      <kivo-icon-geofencing [kivoIconGradient]="active()" />
      <ng-container i18n>Monitoring presence</ng-container>
    </app-velino-tile-frame>
  `,
})
export class GeofencingTileComponent extends VelinoFeatureTile {
  protected override readonly settingsStack = this.paths.geofencingSettingsStack;
}

/**
 * The badge says Schedule in place of the frame's default, Enable. An active feature covers both a
 * planned holiday and one under way: the store's warning decides between the texts Active and
 * Scheduled.
 */
@Component({
  selector: 'app-velino-holiday-mode-tile',
  imports: [IconGradientDirective, KivoIconHolidayModeComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame
      i18n-titleText
      titleText="Holiday Mode"
      i18n-badgeText="Verb: plan a holiday"
      badgeText="Schedule"
      [active]="active()"
    >
      <kivo-icon-holiday-mode [kivoIconGradient]="active()" />
      @if (velinoOverviewStore.showHolidayModeActiveWarning()) {
        <ng-container i18n="Holiday Mode|">Active</ng-container>
      } @else {
        <ng-container i18n>Scheduled</ng-container>
      }
    </app-velino-tile-frame>
  `,
})
export class HolidayModeTileComponent extends VelinoFeatureTile {
  protected override readonly settingsStack = this.paths.holidayModeSettingsStack;
}

/**
 * If allRooms is missing or 0, the text leaves out the numbers. Otherwise allRooms alone picks the
 * plural form: 3 covered of 5 gives "Monitoring in 3 out of 5 rooms", and 1 of 1 gives "Monitoring
 * in 1 out of 1 room".
 */
@Component({
  selector: 'app-velino-open-window-detection-tile',
  imports: [IconGradientDirective, KivoIconOpenWindowComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Open Window Detection" [active]="active()">
      <kivo-icon-open-window [kivoIconGradient]="active()" />
      @if (feature().allRooms) {
        <ng-container i18n>{feature().allRooms, plural,
          =1 {Monitoring in {{ feature().coveredRooms }} out of 1 room}
          other {Monitoring in {{ feature().coveredRooms }} out of {{ feature().allRooms }} rooms}
        }</ng-container>
      } @else {
        <ng-container i18n>Monitoring</ng-container>
      }
    </app-velino-tile-frame>
  `,
})
export class OpenWindowDetectionTileComponent extends VelinoFeatureTile {
  protected override readonly settingsStack = this.paths.openWindowDetectionSettingsStack;
}

/**
 * Counts rooms by the same rule as the tile for open windows: 2 covered of 4 gives "During Away
 * Mode in 2 out of 4 rooms", and without allRooms only "During Away Mode" is left.
 */
@Component({
  selector: 'app-velino-preheat-before-arrival-tile',
  imports: [IconGradientDirective, KivoIconPreheatingComponent, TileFrameComponent],
  template: `
    <app-velino-tile-frame i18n-titleText titleText="Preheat Before Arrival" [active]="active()">
      <kivo-icon-preheating [kivoIconGradient]="active()" />
      @if (feature().allRooms) {
        <ng-container i18n>{feature().allRooms, plural,
          =1 {During Away Mode in {{ feature().coveredRooms }} out of 1 room}
          other {During Away Mode in {{ feature().coveredRooms }} out of {{ feature().allRooms }} rooms}
        }</ng-container>
      } @else {
        <ng-container i18n>During Away Mode</ng-container>
      }
    </app-velino-tile-frame>
  `,
})
export class PreheatBeforeArrivalTileComponent extends VelinoFeatureTile {
  /**
   * Leads to the away part of the first inactive room's schedule settings, or to the general
   * schedule settings if no such room is given. The feature is read at the tap, because a required
   * input is not yet set while fields are initialised.
   */
  protected override readonly settingsStack = (): StackEntry[] => {
    const roomId = this.feature().firstInactiveRoomId;
    // Compared with undefined and not tested for truth, so a room with the id 0 still gets its
    // details page.
    if (roomId === undefined) return this.paths.smartScheduleSettingsStack();
    const stack = this.paths.smartScheduleSettingsDetailsStack(roomId);
    // The last entry is the page on top of the stack. The stack must hold at least one entry, or
    // taking it apart throws.
    const [commands, extras, meta] = stack[stack.length - 1];
    // Builds a new array and a new top entry, so the stack from NavigationHelper stays as it was.
    // A stack of A and B becomes A and a copy of B with the fragment "away"; B's other extras and
    // its meta are kept, and a fragment it already had is replaced.
    return [...stack.slice(0, -1), [commands, { ...extras, fragment: 'away' }, meta]];
  };
}
