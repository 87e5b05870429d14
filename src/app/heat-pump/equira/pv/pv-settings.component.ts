/*
 * Shows the switch for the optimization and the list of panel groups, and opens the editor for one
 * of them or for a new one. Switch and list both read the shared Equira state, and the switch
 * writes back through changePvSystem. When the first state to arrive holds no groups, the page
 * leaves at once.
 */
import { Component, computed, effect, inject, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { serverValue } from '../../../base/server-value';
import { injectLeave } from '../../../host/navigation/leave';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../../ui-kit/lists/switch-row.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { equiraSignals } from '../equira-signals';
import { PV_FLOW, injectRelativePages } from '../settings/equira-navigation';
import { panelGroupText } from './panel-group';

/**
 * Rows are locked while loading and while the optimization is off, but adding a group is only
 * locked while loading. The click handler tests isLocked itself, because a click on the row's host
 * element can still arrive when its disabled input is set.
 */
@Component({
  selector: 'app-pv-settings',
  imports: [
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
    SwitchRowComponent,
  ],
  template: `
    @let isLocked = equira.isLoading() || !isUsed.shown();
    <app-settings-page
      i18n-titleText
      titleText="Photovoltaic (PV) System"
      [loading]="equira.isLoading()"
      [skeleton]="!equira.state()"
      [failed]="equira.hasFailed()"
      (retry)="equira.service.initializeState()"
    >
      <app-list>
        <app-switch-row
          i18n-label
          label="Optimization Enabled"
          [isOn]="isUsed.shown()"
          [disabled]="equira.isLoading()"
          (isOnChange)="isUsed.choose($event)"
        />
      </app-list>
      <section class="settings-section">
        <h2 class="settings-header" i18n>Your Panel Group(s)</h2>
        <app-list>
          @for (group of panelGroups(); track $index) {
            <app-list-item interactive arrow [disabled]="isLocked" (click)="isLocked || openGroup($index)">
              <span primary-text i18n>Panel Group: </span>
              <span item-data>{{ panelGroupText(group) }}</span>
            </app-list-item>
          }
        </app-list>
      </section>
      <button footer kivoButton type="button" [disabled]="equira.isLoading()" (click)="openGroup('add')">
        <svg appSvgSymbol="plus" appSvgSize="20px" aria-hidden="true"></svg>
        <ng-container i18n>Add Panel Group</ng-container>
      </button>
    </app-settings-page>
  `,
})
export class PvSettingsComponent {
  private readonly router = inject(Router);
  private readonly leave = injectLeave();
  private readonly pages = injectRelativePages();
  protected readonly equira = equiraSignals();
  /**
   * Templates reach only members of the class, so the imported function is exposed here.
   */
  protected readonly panelGroupText = panelGroupText;
  protected readonly panelGroups = computed(() => this.equira.state()?.pvSystem?.panelGroups ?? []);
  /**
   * The other fields are spread in, so switching keeps the panel groups.
   */
  protected readonly isUsed = serverValue(
    () => !!this.equira.state()?.pvSystem?.usedForLoadShifting,
    (usedForLoadShifting) =>
      this.equira.service.changePvSystem(this.equira.state()?.pvSystem, (pvSystem) => ({
        ...pvSystem,
        usedForLoadShifting,
      })),
  );

  constructor() {
    // Without a state the list looks empty as well, so the effect waits for one. It then destroys
    // itself and decides only once: a list that becomes empty later does not trigger it.
    const leaveIfEmpty = effect(() => {
      if (!this.equira.state()) return;
      leaveIfEmpty.destroy();
      if (!this.panelGroups().length) untracked(() => this.leaveEmptyPage());
    });
  }

  /** Whoever comes back from removing the last group has the settings behind this page already. */
  private leaveEmptyPage(): void {
    if (this.pages.popPvFlow()) return;
    // After a step through the browser history, leaving is enough. Otherwise the parent page takes
    // the place of this one, so that going back does not return to the empty list.
    if (this.router.lastSuccessfulNavigation()?.trigger === 'popstate') this.leave();
    else this.pages.replace('..');
  }

  protected openGroup(place: number | 'add'): void {
    // The index goes into the path, such as panel-group/0. The mark lets popPvFlow take the editor
    // off together with this page.
    this.pages.push(`panel-group/${place}`, PV_FLOW);
  }
}
