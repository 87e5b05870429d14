import { Component, Provider, signal } from '@angular/core';
import { ActivatedRouteSnapshot, NavigationEnd, NavigationExtras, RouterOutlet } from '@angular/router';
import { filter } from 'rxjs';
import { CanGoBackService } from '../../host/navigation/can-go-back.service';
import { MayRefuseToBeLeft, mayBeLeft } from '../../host/navigation/can-deactivate.guard';
import { PanelLifecycleBase } from './panel-lifecycle-base';

export const OUTLET = '<ng-template><router-outlet (activate)="page = $event" /></ng-template>';

/** No menu stands beside the pages of a panel, so each has its back button at any width. */
export const ALWAYS_BACK: Provider = {
  provide: CanGoBackService,
  useValue: { createCanGoBackSignal: () => signal(true) },
};

const hasPanelBelow = ({ firstChild: child }: ActivatedRouteSnapshot): boolean =>
  !!child && (child.component?.prototype instanceof PanelLifecycleBase || hasPanelBelow(child));

/** Shows pages of the settings in a panel over the home screen. These may open a panel of their own on top. */
@Component({ selector: 'app-settings-panel', imports: [RouterOutlet], providers: [ALWAYS_BACK], template: OUTLET })
export class SettingsPanelComponent extends PanelLifecycleBase {
  override panelClasses = ['wide-panel'];
  protected page?: Partial<MayRefuseToBeLeft>;

  override ngAfterViewInit(): void {
    super.ngAfterViewInit();
    // A panel that closes on top of this one says that none is open any more.
    this.subscriptions['stillOpen'] = this.router.events
      .pipe(filter((event) => event instanceof NavigationEnd))
      .subscribe(() => this.isCloseTriggered || this.panelStateService.publishPanelOpenState(true));
  }

  /**
   * Every open panel hears the request, but only the topmost is meant. Escape and a click beside the panel do not take
   * unsaved input along unasked.
   */
  override onPanelCollapseRequest(extras?: NavigationExtras): void {
    if (this.isCloseTriggered || hasPanelBelow(this.route.snapshot)) return;
    if (mayBeLeft(this.page)) super.onPanelCollapseRequest(extras);
  }
}
