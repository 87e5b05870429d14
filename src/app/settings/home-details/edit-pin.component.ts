/*
 * Lets the user move the home's pin on the map and saves the position alone. The stored position
 * feeds the form, the map reports a new one through onGeolocationUpdate(), and saving goes through
 * updateHome() of the base class, which keeps the rest of the record.
 */
import { Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { FormControl } from '@angular/forms';
import { map } from 'rxjs';
import { IS_WEBVIEW } from '../../base/is-webview';
import { ScreenSizeService } from '../../base/screen-size.service';
import { Geolocation } from '../../core/home/home';
import { MapComponent } from '../../presence';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { editForm } from '../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { HomeDetailsBase } from './home-details-base';

/** A large map on which the home's pin is moved by hand. */
@Component({
  selector: 'app-home-settings-address-edit-pin',
  imports: [ButtonComponent, MapComponent, SettingsPageComponent],
  templateUrl: './edit-pin.component.html',
  styles: `
    app-map {
      min-height: 200px;
      border-radius: var(--kvd-radius-m);
    }
    .fills {
      flex: 1 1 0;
    }
    /* A finger moves the map. Where the page has to scroll, it finds room beside it. */
    @media (max-height: 640px) {
      app-map {
        margin-inline: 24px;
      }
    }
  `,
})
export class EditPinComponent extends HomeDetailsBase {
  private readonly isWebView = inject(IS_WEBVIEW);
  private readonly isNarrow = toSignal(inject(ScreenSizeService).$isBelow750px);

  /**
   * The fixed height applies to a narrow screen outside the web view; other cases fill the space
   * they are given. Before the screen size has emitted, isNarrow is undefined and the result is
   * 100%.
   */
  protected readonly mapHeight = computed(() => (!this.isWebView && this.isNarrow() ? '400px' : '100%'));
  /**
   * Null stands for a home without a position, and also for the time before the home has arrived.
   */
  protected readonly form = editForm({
    control: new FormControl<Geolocation | null>(null),
    source$: this.homeDetails$.pipe(map(({ geolocation }) => geolocation)),
    // A position is replaced as a whole, so nothing of the stored one is merged in.
    save: (geolocation) => this.updateHome(() => ({ geolocation })),
  });

  canDeactivate(): boolean {
    return this.form.canDeactivate();
  }

  protected onGeolocationUpdate(geolocation: Geolocation): void {
    this.form.control.setValue(geolocation);
  }
}
