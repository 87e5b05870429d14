/*
 * Places the settings menu and a router outlet in a split view and tells that view whether the
 * outlet holds a real page. The outlet reports each component it activates: the empty placeholder
 * counts as no page, and everything else as details. Whether the menu hides is derived from that
 * state, the stack router and a query parameter.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { QueryParamService } from '../../host/navigation/query-param.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { SplitViewComponent } from '../../ui-kit/tabs/split-view.component';
import { SettingsMenuComponent } from './settings-menu.component';

/** Stands in the outlet while the menu is alone. */
@Component({ selector: 'app-no-settings-page', template: '' })
export class NoPageComponent {}

/** The settings tab: the menu and the open page, side by side where there is room. */
@Component({
  selector: 'app-settings',
  imports: [RouterOutlet, SettingsMenuComponent, SplitViewComponent],
  template: `
    <kivo-split-view [detailsActivated]="detailsActivated()" [hideMenu]="hideMenu()">
      <app-settings-menu master />
      <router-outlet detail (activate)="handleOutletActivation($event)" />
    </kivo-split-view>
  `,
  styles: ':host { display: block; height: 100%; }',
})
export class SettingsComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly query = inject(QueryParamService);

  protected readonly detailsActivated = signal(false);
  /**
   * All three conditions must hold. An open page with fullScreen=1 hides the menu, but
   * fullScreen=true does not, and neither does an active stack.
   */
  protected readonly hideMenu = computed(
    () => this.detailsActivated() && !this.stackRouter.active() && this.query.get('fullScreen') === '1',
  );

  protected handleOutletActivation(page: unknown): void {
    this.detailsActivated.set(!(page instanceof NoPageComponent));
  }
}
