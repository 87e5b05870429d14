/*
 * Serves as the hub of Valtry's settings, from which the unit pages, the entry lists, the wizard
 * and the reminder are opened. All of them are reached by routes pushed relative to this page, so
 * it works wherever the settings are mounted. Facts about the home become flags for the template.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { IS_WEBVIEW } from '../../base/is-webview';
import { HomeFacade } from '../../core/home/home.facade';
import { analyticsScope } from '../../host/analytics/analytics-scope';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SkillPageComponent } from '../../ui-kit/pages/skill-page.component';
import { FormatUnitLabelPipe } from '../data/figures.pipes';
import { ValtrySettingsService } from './valtry-settings.service';

/** Valtry's settings page, beside the settings menu or in a panel over the home screen. */
@Component({
  selector: 'app-valtry-skill',
  imports: [ButtonComponent, FormatUnitLabelPipe, ListComponent, ListItemComponent, RouterOutlet, SkillPageComponent],
  providers: [ValtrySettingsService],
  templateUrl: './valtry-skill.component.html',
})
export class ValtrySkillComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly analytics = analyticsScope('valtry');
  /**
   * Undefined until the home arrives, so both flags below start as false.
   */
  private readonly home = toSignal(inject(HomeFacade).home$);

  /**
   * Provided here, and therefore also found by pages rendered in this component's outlet that
   * provide none themselves. The wizard relies on that.
   */
  protected readonly valtry = inject(ValtrySettingsService);
  protected readonly isWebView = inject(IS_WEBVIEW);
  protected readonly isHeatPumpHome = computed(() => !!this.home()?.isHeatPumpInstalled);
  protected readonly hasEquiraHpSkill = computed(() => !!this.home()?.skills.includes('EQUIRA_HP'));
  /**
   * Both the busy mark for the reminder entry and the lock against a second press.
   */
  protected readonly dataReminderSettingsLoading = signal(false);

  /**
   * The names must match the paths in the settings routes, as they are pushed unchanged.
   */
  protected open(page: 'home-settings' | 'consumption-input' | 'energy-tariffs' | 'display-unit'): void {
    void this.stackRouter.pushRouteIfActive([page], { relativeTo: this.route, queryParams: { animate: true } });
  }

  protected openVlyWizard(): void {
    void this.stackRouter.pushRouteIfActive(['vly-wizard'], { relativeTo: this.route }, { context: 'vly-wizard' });
  }

  /**
   * Pushes the reminder route and stays busy until the navigation has settled.
   */
  protected async openDataReminderSettings(): Promise<void> {
    // This comes before the analytics call, so repeated presses during one navigation are counted
    // as one click.
    if (this.dataReminderSettingsLoading()) return;
    this.analytics.clicked('reminderToAddDataSettingsButton');
    this.dataReminderSettingsLoading.set(true);
    // The flag is cleared on failure as well, otherwise the entry would stay locked until the page
    // is built anew.
    await this.stackRouter
      .pushRouteIfActive(['notification-settings', 'valtry'], { relativeTo: this.route })
      .finally(() => this.dataReminderSettingsLoading.set(false));
  }
}
