/*
 * Lets the user switch the detection of heating issues on or off, and leads to the pages on the
 * boiler and the underfloor heating. The switch shows a value derived from the stored setting and
 * from whether a save is running, and its changes go to `HomeFacade`, which feeds both back as
 * signals. The switch's section appears only where detection is supported, while the links are
 * there regardless.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { serverValue } from '../../base/server-value';
import { HomeFacade } from '../../core/home/home.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SwitchRowComponent } from '../../ui-kit/lists/switch-row.component';
import { SkillPageComponent } from '../../ui-kit/pages/skill-page.component';

@Component({
  selector: 'app-tendra-settings',
  imports: [ListComponent, ListItemComponent, SkillPageComponent, SwitchRowComponent],
  template: `
    <app-skill-page
      image="assets/images/settings/skills/tendra-image.svg"
      i18n-titleText
      titleText="Tendra"
      i18n-description
      description="Tendra watches the heating and tells you when a room stays cold."
    >
      @if (isSupported()) {
        <section class="settings-section">
          <app-list>
            <app-switch-row
              i18n-label
              label="Detect heating issues"
              [isOn]="isEnabled.shown()"
              [disabled]="isUpdating()"
              (isOnChange)="isEnabled.choose($event)"
            />
          </app-list>
          <p class="settings-hint" i18n>
            When a room does not heat as expected, kivo⁠° tells you and guides you through what you can check yourself.
          </p>
        </section>
      }
      <section class="settings-section">
        <h2 class="settings-header" i18n>Your Heating System</h2>
        <app-list>
          <app-list-item interactive arrow (click)="open('boiler')">
            <span primary-text i18n>Boiler</span>
          </app-list-item>
          <app-list-item interactive arrow (click)="open('underfloor-heating')">
            <span primary-text i18n>Underfloor Heating</span>
          </app-list-item>
        </app-list>
        <p class="settings-hint" i18n>This helps us to provide more personalised advice.</p>
      </section>
    </app-skill-page>
  `,
})
export class TendraSettingsComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly home = inject(HomeFacade);
  /**
   * The initial false matters for the comparison in `isEnabled`: with undefined, `false !==
   * undefined` would show the switch as on before the setting is known.
   */
  private readonly stored = toSignal(this.home.isIncidentDetectionEnabled$, { initialValue: false });

  /**
   * Undefined until the first answer, which hides the section just as false does.
   */
  protected readonly isSupported = toSignal(this.home.isIncidentDetectionSupported$);
  /**
   * Also disables the switch, so that no second change starts during a save. `isEnabled` relies on
   * there being only one change on its way.
   */
  protected readonly isUpdating = toSignal(this.home.isUpdatingIncidentDetectionSettings$, { requireSync: true });
  /**
   * A save can only turn the stored value round, so while one runs the new value is the opposite
   * of the old. Stored false and updating true gives true, stored true and updating true gives
   * false, and without an update the result equals the stored value. This holds as long as the
   * store keeps the old value until the save ends.
   */
  protected readonly isEnabled = serverValue(
    // A page that is opened while the switch is being saved shows the new value, too.
    () => this.isUpdating() !== this.stored(),
    (enabled) => this.home.updateIncidentDetectionSettings(enabled),
  );

  /**
   * The page's name becomes the last segment after the settings path, so it must match a route
   * there.
   */
  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([this.paths.tendraSettingsPath(), page]);
  }
}
