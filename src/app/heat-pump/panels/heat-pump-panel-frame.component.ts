import { Component, computed, inject, input } from '@angular/core';
import { HeatPumpThermalType } from '../../core/heat-pump/heat-pump';
import { ControlPanelFrameComponent, PanelColors, PillPictureComponent, SetPointComponent } from '../../home';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { RoomColorService } from '../../ui-kit/colors/room-color.service';
import { OpacityStateDirective } from '../../ui-kit/floating/opacity-state.directive';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { panelTitle } from '../../ui-kit/panel/page-title.service';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { HeatPumpDraft } from './heat-pump-draft';

/** What the three panels share: the header, and what they show while the heat pump is loading, missing or offline. */
@Component({
  selector: 'app-heat-pump-panel-frame',
  imports: [
    ButtonComponent,
    ControlPanelFrameComponent,
    OpacityStateDirective,
    PanelHeaderComponent,
    PillPictureComponent,
    SetPointComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './heat-pump-panel-frame.component.html',
  styleUrl: './heat-pump-panel-frame.component.css',
})
export class HeatPumpPanelFrameComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  protected readonly webView = inject(WebViewService);
  protected readonly draft = inject(HeatPumpDraft);

  readonly type = input.required<HeatPumpThermalType>();
  /** Missing until the heat pump has loaded. */
  readonly colors = input<PanelColors | null>();
  /** What the user can change here. A ring runs outwards when a change of it has been saved. */
  readonly record = input<unknown>();
  /** A sheet lies over the panel. */
  readonly isCovered = input(false);

  protected readonly quietColors = inject(RoomColorService).panelColors({ type: 'HEATING' }, { isOffline: true });
  protected readonly title = computed(() =>
    this.type() === 'HOT_WATER' ? $localize`Water tank` : $localize`Heat pump`,
  );
  protected readonly isOffline = computed(() => this.draft.record()?.connection.state === 'DISCONNECTED');

  constructor() {
    panelTitle(this.title);
  }

  protected openSchedule(): void {
    void this.stackRouter.pushRouteIfActive([`${this.paths.homeHeatPumpPath(this.type())}/schedule`]);
  }
}
