/*
 * Builds the panel that lists active and inactive features, with a store of its own for each
 * panel. The constructor starts the request, and everything derived from the answer then reaches
 * the view through the store's signals. Once loading has ended, an effect restores the scroll
 * position. The store is provided by the component itself, so closing the panel discards its data
 * and cancels a request still under way.
 */
import { Component, afterRenderEffect, computed, inject } from '@angular/core';
import { homeHasSorvoSignal } from '../../core/skills/home-skills';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { ScrollTrackerDirective } from '../../ui-kit/behaviours/scroll-tracker.directive';
import { ScrollTrackerService } from '../../ui-kit/behaviours/scroll-tracker.service';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import {
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { PanelBaseDirective } from '../../ui-kit/panel/panel-base.directive';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { AiBackgroundComponent } from '../branding/ai-background.component';
import { ReverseTrialFooterComponent } from './reverse-trial-footer.component';
import { VelinoTileComponent } from './tiles/velino-tile.component';
import { VelinoOverviewStore } from './velino-overview.store';
import { VelinoStateBannerComponent } from './velino-state-banner.component';

/** What Velino runs for the home, and what it could run. */
@Component({
  selector: 'app-velino-overview-panel',
  imports: [
    AiBackgroundComponent,
    ButtonComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    ReverseTrialFooterComponent,
    ScrollTrackerDirective,
    SkeletonBoneComponent,
    VelinoLogoComponent,
    VelinoStateBannerComponent,
    VelinoTileComponent,
  ],
  templateUrl: './velino-overview-panel.component.html',
  styleUrl: './velino-overview-panel.component.css',
  providers: [VelinoOverviewStore],
})
export class VelinoOverviewPanelComponent extends PanelBaseDirective {
  private readonly sorvo = inject(PublicSorvoService);
  protected readonly store = inject(VelinoOverviewStore);
  protected readonly hasVelino = homeHasSorvoSignal();
  /**
   * Both lists are empty until the answer arrives, so this starts at 0; 3 active and 5 inactive
   * features then make 8.
   */
  protected readonly total = computed(() => this.store.activeFeatures().length + this.store.inactiveFeatures().length);
  /**
   * A template reaches only members of its class, so the enum value has to be held here.
   */
  protected readonly warning = NotificationMessageType.Warning;
  protected readonly bones = [1, 2, 3, 4, 5, 6];
  override panelTitle = 'Velino';

  constructor() {
    super();
    // Runs once per panel, before the first render, so the first view already finds the store in
    // its loading state.
    this.store.load();
    // inject() works only during construction, so the service is fetched here and not inside the
    // effect's callback.
    const scrollTracker = inject(ScrollTrackerService);
    // Whoever comes back from a skill finds its tile again, once the tiles are there.
    afterRenderEffect(() => this.store.isLoading() || scrollTracker.triggerScrollById('velino-overview'));
  }

  /**
   * The result of the navigation is dropped on purpose with void: nothing in the panel waits for
   * it.
   */
  protected openOffer(): void {
    void this.sorvo.gotoAssistRoute(true, false);
  }
}
