/*
 * Derives the labels and flags of the main settings page from the Equira and heat pump states, and
 * opens the PV pages. The constructor starts the loading, and an effect then waits for the tariff
 * type. If that type has no label, the tariff editor replaces this page.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { currentAppPath } from '../../../base/paths';
import { serverValue } from '../../../base/server-value';
import { EquiraTariffType } from '../../../core/equira/equira';
import { SkillsFacade } from '../../../core/skills/skills.facade';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { SkillPageComponent } from '../../../ui-kit/pages/skill-page.component';
import { EquiraNoticeComponent } from '../equira-notice.component';
import { equiraSignals, heatPumpSignals } from '../equira-signals';
import { EquiraSyncService } from '../equira-sync.service';
import { EquiraBenefitsComponent } from './equira-benefits.component';
import { PV_FLOW, injectRelativePages } from './equira-navigation';

/**
 * lacksTariff takes a missing label as a missing tariff. A label for UNKNOWN would therefore keep
 * the editor from opening.
 */
const TARIFF_LABELS: Partial<Record<EquiraTariffType, string>> = {
  FLAT: $localize`Flat`,
  STATIC_TIME_OF_USE: $localize`Time of Use`,
  DYNAMIC: $localize`Dynamic`,
};

@Component({
  selector: 'app-equira-hp-settings',
  imports: [
    EquiraBenefitsComponent,
    EquiraNoticeComponent,
    ListComponent,
    ListItemComponent,
    SkillPageComponent,
    SvgSymbolDirective,
    SwitchRowComponent,
  ],
  templateUrl: './equira-hp-settings.component.html',
})
export class EquiraHpSettingsComponent {
  private readonly webView = inject(WebViewService);
  protected readonly pages = injectRelativePages();
  protected readonly equira = equiraSignals();
  protected readonly heatPump = heatPumpSignals();
  protected readonly isInMenu = !!inject(ActivatedRoute).snapshot.data['isInMenu'];
  protected readonly isTester = toSignal(this.equira.service.homeIsEquiraTester$);

  private readonly tariffType = computed(() => this.equira.state()?.tariff.type);
  protected readonly tariffLabel = computed(() => TARIFF_LABELS[this.tariffType() ?? 'UNKNOWN']);
  protected readonly isFlat = computed(() => this.tariffType() === 'FLAT');
  /**
   * A state that has not arrived has no label either, so it is ruled out first. Otherwise loading
   * would pass for a missing tariff.
   */
  protected readonly lacksTariff = computed(() => !!this.equira.state() && !this.tariffLabel());
  protected readonly isAnyLoading = computed(() => this.equira.isLoading() || this.heatPump.isLoading());
  /**
   * A failure counts only once the home is known to have the skill. While hasSkill is undefined or
   * false, this stays false.
   */
  protected readonly hasFailed = computed(() => this.equira.hasFailed() && !!this.equira.hasSkill());
  /**
   * Only undefined after loading means missing. A false from hasHeating is an answer about an
   * existing heat pump.
   */
  protected readonly isHeatPumpMissing = computed(
    () => !this.heatPump.isLoading() && this.heatPump.hasHeating() === undefined,
  );

  private readonly hasPanels = computed(() => !!this.equira.state()?.pvSystem?.panelGroups.length);
  /**
   * The groups are checked before the flag: with no groups the label is None even if
   * usedForLoadShifting is true. The text between the colons tells translators the meaning and is
   * not shown.
   */
  protected readonly pvLabel = computed(() => {
    if (!this.hasPanels()) return $localize`:State of a PV system|:None`;
    return this.equira.state()?.pvSystem?.usedForLoadShifting
      ? $localize`:State of a PV system|:Active`
      : $localize`:State of a PV system|:Inactive`;
  });

  /**
   * One switch stands for two stored flags and is on if either is: off for space heating and on
   * for hot water shows as on.
   */
  protected readonly copOptimization = serverValue(
    () => {
      const { spaceHeating, domesticHotWater } = this.equira.state() ?? {};
      return !!(spaceHeating?.copOptimizationEnabled || domesticHotWater?.copOptimizationEnabled);
    },
    (enabled) => this.equira.service.toggleCopOptimization(enabled),
  );

  constructor() {
    // Injected only so that it exists, as the route of this page does not create it the way the
    // inner routes do.
    inject(EquiraSyncService);
    inject(SkillsFacade).load();
    this.heatPump.load();
    // Only the tariff type is tracked, so the check runs again when the type changes, not on each
    // new state. What checkTariff reads stays out of the dependencies.
    effect(() => {
      if (this.tariffType()) untracked(() => this.checkTariff());
    });
  }

  protected openPv(): void {
    // Without panels the list would leave at once, so the editor opens directly. Its "add-first"
    // leads on to the list after saving.
    this.pages.push(this.hasPanels() ? 'pv' : 'pv/panel-group/add-first', PV_FLOW);
  }

  /**
   * Without a tariff the editor takes the place of this page. Going back from the first page of a web view closes the
   * web view, so that role passes to the editor, and back to this page once the tariff is saved.
   */
  private checkTariff(): void {
    // The path is read before the replacement changes it. For a page at /equira without a tariff,
    // an entry of /equira becomes /equira/tariff, and the reverse once there is one. Any other
    // entry stays.
    const [page, editor] = [currentAppPath(), `${currentAppPath()}/tariff`];
    const [from, to] = this.lacksTariff() ? [page, editor] : [editor, page];
    if (this.webView.entryUrl === from) this.webView.entryUrl = to;
    if (this.lacksTariff()) this.pages.replace('tariff');
  }
}
