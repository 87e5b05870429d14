import { Component, inject, signal } from '@angular/core';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { WebViewService } from '../../host/bridge/web-view.service';
import { Choice, ChoiceListComponent } from '../../ui-kit/lists/choice-list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { ColorThemeMode, ColorThemeService } from '../../ui-kit/theme/color-theme.service';

const STORED_MODE = 'colorTheme';

/** Light, dark, or as the device has it. */
@Component({
  selector: 'app-appearance',
  imports: [ChoiceListComponent, SettingsPageComponent],
  template: `
    <app-settings-page back="whenPossible" [titleText]="title">
      <app-choice-list [label]="title" [options]="modes" [selected]="mode() ?? 'system'" (choose)="choose($event)" />
    </app-settings-page>
  `,
})
export class AppearanceComponent {
  private readonly storage = inject(PersistedStorageService);
  private readonly theme = inject(ColorThemeService);
  private readonly webView = inject(WebViewService);

  protected readonly title = $localize`Appearance`;
  protected readonly modes: Choice<ColorThemeMode>[] = [
    { value: 'system', label: $localize`System Default`, secondary: $localize`Use this device’s appearance mode` },
    { value: 'dark', label: $localize`Dark Mode` },
    { value: 'light', label: $localize`Light Mode` },
  ];
  protected readonly mode = signal<ColorThemeMode | undefined>(undefined);

  constructor() {
    void this.storage.getItemBackwardsCompatibleAfterMobileKeyRemoval(STORED_MODE).then((stored) => {
      // The phone app may answer after the user has chosen.
      this.mode.update((chosen) => chosen ?? this.modes.find(({ value }) => value === stored)?.value);
    });
  }

  protected choose(mode: ColorThemeMode): void {
    this.mode.set(mode);
    this.storage.setItem(STORED_MODE, mode, []);
    this.theme.setMode(mode);
    void this.webView.sendMessageToMobile('setInterfaceStyle', { value: mode });
  }
}
