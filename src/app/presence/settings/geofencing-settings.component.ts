import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SkillPageComponent } from '../../ui-kit/pages/skill-page.component';
import { radiusText } from './radius';
import { ThisPhoneSettingsComponent } from './this-phone-settings.component';

@Component({
  selector: 'app-geofencing-settings',
  imports: [ListComponent, ListItemComponent, SkillPageComponent, SvgSymbolDirective, ThisPhoneSettingsComponent],
  template: `
    <app-skill-page
      image="assets/images/settings/skills/geofencing-image.svg"
      i18n-titleText
      titleText="Geofencing"
      i18n-description
      description="When the last person leaves, the heating turns down. It turns up again on the way home."
    >
      <section class="settings-section">
        <app-list>
          <app-list-item interactive arrow (click)="open('home-area')">
            <svg icon appSvgSymbol="home-area" aria-hidden="true"></svg>
            <span primary-text i18n>Home Area</span>
            @if (home(); as home) {
              <span item-data>{{ radiusText(home.awayRadiusInMeters) }}</span>
            }
          </app-list-item>
        </app-list>
        <p class="settings-hint" i18n>A phone inside this circle counts as being at home.</p>
      </section>
      @if (isWebView) {
        <app-this-phone-settings (wifiDetectionOpened)="open('home-wifi-detection')" />
      } @else {
        <section class="settings-section">
          <h2 class="settings-header" i18n>Your phones</h2>
          <p class="settings-hint" i18n>
            Each phone decides for itself whether it takes part. Open this page in the kivo&#8288;° mobile app to change
            that.
          </p>
        </section>
      }
    </app-skill-page>
  `,
  styles: 'app-list { container: rows / inline-size; } [item-data] { white-space: nowrap; }',
})
export class GeofencingSettingsComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);

  protected readonly radiusText = radiusText;
  protected readonly isWebView = inject(WebViewService).isWebView;
  protected readonly home = toSignal(inject(HomeFacade).home$);

  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([`${this.paths.geofencingSettingsPath()}/${page}`]);
  }
}
