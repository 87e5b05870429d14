/*
 * Shows the details of one phone and offers help and removal. The two route parameters select
 * first the person and then the phone within that person's devices, and title and facts derive
 * from the result. Each step passes undefined on, so the page can render before the people data is
 * there or when an id matches nothing. After a removal it closes the dialog and goes back.
 */
import { Component, computed, inject, input, numberAttribute, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { MetaDataService } from '../../host/bridge/meta-data.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { HelpCenterArticleLinks } from '../../ui-kit/behaviours/help-center-article-links';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../../ui-kit/notices/notification-message-slots';
import { NotificationMessageType } from '../../ui-kit/notices/notification-message-type';
import { NotificationMessageComponent } from '../../ui-kit/notices/notification-message.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { isLocationMissing } from './people';
import { PeoplePageBase } from './people-page-base';
import { RemoveMobileDeviceDialogComponent } from './remove-mobile-device-dialog.component';

/** One phone of a person. */
@Component({
  selector: 'app-people-device-detail',
  imports: [
    ButtonComponent,
    ListComponent,
    ListItemComponent,
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    RemoveMobileDeviceDialogComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './people-device-detail.component.html',
  styles: `
    /* "On" or "Off". Names of phones may break instead. */
    app-list-item:last-child [item-data] {
      white-space: nowrap;
    }
    /* With large text a value takes a line of its own, or it would squeeze its label. */
    @container rows (max-width: 15rem) {
      [item-data] {
        display: block;
        width: calc(100cqw - 32px);
        text-align: start;
      }
    }
  `,
})
export class PeopleDeviceDetailComponent extends PeoplePageBase {
  readonly id = input.required<string>();
  /**
   * Route parameters arrive as strings, and the strict comparison with device ids needs a number.
   * Text that is no number becomes NaN, which equals no id.
   */
  readonly deviceId = input.required({ transform: numberAttribute });

  private readonly webView = inject(WebViewService);
  /**
   * Undefined until the first value arrives, and then treated like false: getHelp takes the
   * default link.
   */
  private readonly isLineLumo = toSignal(inject(IS_LINE_LUMO));

  /**
   * Templates reach only members of the class, so the enum value and the imported function below
   * are exposed as fields.
   */
  protected readonly ERROR = NotificationMessageType.Error;
  protected readonly isLocationMissing = isLocationMissing;
  protected readonly currentDeviceId = toSignal(inject(MetaDataService).mobileDeviceId$);
  protected readonly displayRemoveDeviceDialog = signal(false);
  /**
   * Searches allUsers instead of otherUsers, so that phones of the signed-in account are found
   * too.
   */
  protected readonly user = computed(() => this.people()?.allUsers.find(({ id }) => id === this.id()));
  /**
   * Searches only this person's phones. The id of somebody else's phone gives undefined.
   */
  protected readonly device = computed(() => this.user()?.mobileDevices.find(({ id }) => id === this.deviceId()));

  /**
   * The general title stands in as long as no phone is found.
   */
  protected readonly title = computed(() => this.device()?.name ?? $localize`Mobile devices`);
  protected readonly facts = computed(() => {
    // Without a phone all three are undefined. The rows are still returned: no name, a dash for
    // the system, and "Off" for the location-based control.
    const { name, deviceMetadata: system, settings } = this.device() ?? {};
    // A platform of 'iOS' with version '17.2' reads "iOS (17.2)". In the last row, the part
    // between the colons is a meaning for translators and is not displayed; it sets this short
    // "On" and "Off" apart from the same words used elsewhere.
    return [
      { label: $localize`Device name`, value: name },
      { label: $localize`Operating system`, value: system ? `${system.platform} (${system.osVersion})` : '–' },
      {
        label: $localize`Location-based control`,
        value: settings?.geoTrackingEnabled ? $localize`:A setting|:On` : $localize`:A setting|:Off`,
      },
    ];
  });

  protected getHelp(): void {
    // Only the exact value 'iOS' leads to the iOS article. Any other platform, and an unknown one,
    // gets the Android article.
    const isIos = this.device()?.deviceMetadata?.platform === 'iOS';
    const article = HelpCenterArticleLinks[isIos ? 'optimalGeofencingSettingsIOS' : 'optimalGeofencingSettingsAndroid'];
    this.webView.openUrl(this.isLineLumo() ? article.lineLumoLink : article.defaultLink);
  }

  protected onRemoved(): void {
    // The dialog is taken down before the page is left, so it does not stay open over the page
    // that follows.
    this.displayRemoveDeviceDialog.set(false);
    this.goBack();
  }
}
