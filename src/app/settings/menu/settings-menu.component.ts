/*
 * Builds the settings menu from entries that come in through an injection token and sorts them
 * into fixed groups by a table of ids. Factories and groups run once, while the component is
 * constructed. Whatever changes later reaches the page through signals: the home, the partner's
 * short name, the visibility of entries, and the active entry, which follows finished navigations.
 * The order of the fields counts, because the groups read the entries, the home and the partner
 * name that are declared above them.
 */
import { AsyncPipe, NgComponentOutlet } from '@angular/common';
import { Component, Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter, map, of, switchMap } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { PartnersService } from '../../core/care/partners.service';
import { FeatureEligibilityService } from '../../core/eligibility/feature-eligibility.service';
import { inOrder } from '../../core/features/feature-entries';
import { monitoringPartner } from '../../core/home/consents';
import { hasRoomsOrHeatPump } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { MENU_ORDER, SETTINGS_MENU } from '../../core/settings-slots/settings-slots';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { activeEntry } from './active-entry';
import { SettingsMenuItemComponent } from './settings-menu-item.component';

/** The ways to all settings. The features bring their entries; the menu only groups them. */
@Component({
  selector: 'app-settings-menu',
  imports: [
    AsyncPipe,
    ListComponent,
    NgComponentOutlet,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    SettingsMenuItemComponent,
  ],
  templateUrl: './settings-menu.component.html',
  styleUrl: './settings-menu.component.css',
})
export class SettingsMenuComponent {
  private readonly router = inject(Router);
  private readonly partners = inject(PartnersService);
  private readonly home$ = inject(HomeFacade).home$;
  private readonly home = toSignal(this.home$);
  /**
   * The factories run inside a field initializer, which is an injection context, so an entry may
   * call inject() while it is created.
   */
  private readonly entries = inject(SETTINGS_MENU).map((create) => create());

  /**
   * A new home makes switchMap drop a partner request that is still running, so a late answer
   * cannot put the former partner's name above the group. Without a monitoring partner the header
   * is undefined.
   */
  private readonly partnerShortName = toSignal(
    this.home$.pipe(
      map(monitoringPartner),
      switchMap((partner) => (partner ? this.partners.getPartner(partner) : of(undefined))),
      map((partner) => partner?.shortName),
    ),
  );

  /**
   * A navigation that ended before this subscription is not reported again, so the initial value
   * is taken from the current address. After a redirect the final address decides which entry is
   * marked.
   */
  protected readonly activeId = toSignal(
    this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      map(({ urlAfterRedirects }) => activeEntry(urlAfterRedirects)),
    ),
    { initialValue: activeEntry(this.router.url) },
  );

  protected readonly groups = [
    this.group('top'),
    this.group('home', () => $localize`:The building:Your home`),
    this.group(
      'skills',
      () => $localize`Skills`,
      () => hasRoomsOrHeatPump(this.home()),
    ),
    this.group('notifications'),
    ...(inject(IS_WEBVIEW) ? [this.group('smartHome', () => $localize`Smart home`)] : []),
    this.group('partner', this.partnerShortName),
  ];

  constructor() {
    inject(SkillsFacade).load();
    inject(FeatureEligibilityService).loadAvailableFeatures();
  }

  private group(name: keyof typeof MENU_ORDER, header: () => string | undefined = () => '', isShown = () => true) {
    const ids: readonly string[] = MENU_ORDER[name];
    const own = inOrder(ids, this.entries).filter(({ id }) => ids.includes(id));
    // The signals are read inside computed, so a group changes its content without being built
    // again. An entry without a visibility signal shows whenever its group does.
    const shown = <T extends { visible?: Signal<unknown> }>(entries: T[]) =>
      computed(() => (isShown() ? entries.filter(({ visible }) => !visible || visible()) : []));
    // Loading starts here, once for each card and even for a hidden one. Inside the computed list
    // it would start again at every change of visibility.
    return {
      header,
      rows: shown(own.filter((entry) => 'label' in entry)),
      cards: shown(own.filter((entry) => 'load' in entry).map((card) => ({ ...card, component: card.load() }))),
    };
  }
}
