import { Component, DestroyRef, inject, input, linkedSignal, signal } from '@angular/core';
import { Observable, catchError, defer, of } from 'rxjs';
import { injectLeave } from '../../../host/navigation/leave';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { ChangeOffsetDialogComponent } from './change-offset-dialog.component';
import { TemperatureOffsetPickerComponent } from './temperature-offset-picker.component';

/** The page on which an offset is chosen, for a Lumo device as for a classic room. */
@Component({
  selector: 'app-offset-page',
  imports: [
    ButtonComponent,
    ChangeOffsetDialogComponent,
    ExternalLinkDirective,
    SettingsPageComponent,
    TemperatureOffsetPickerComponent,
  ],
  template: `
    <app-settings-page i18n-titleText titleText="Temperature Offset" [loading]="isSaving()">
      @let current = offset();
      @if (current !== undefined) {
        <section class="settings-section">
          <h2 class="settings-header" i18n>Offset</h2>
          <app-temperature-offset-picker
            [currentTemperatureOffset]="current"
            [currentTemperature]="temperature()"
            [temperatureOffsetMin]="-9.9"
            [temperatureOffsetMax]="10"
            (temperatureOffsetChange)="newOffset.set($event)"
          />
          <p class="settings-hint" i18n>
            Use the Temperature Offset to improve the accuracy of this measurement.
            <a appExternalLink helpCenterArticle="airComfortBasicQNLMessageLearnMore">Learn more</a>
          </p>
        </section>
      }
      @if (current !== undefined) {
        <button footer kivoButton type="button" i18n [disabled]="isSaving()" (click)="showsDialog.set(true)">
          Save Offset
        </button>
      }
    </app-settings-page>
    @if (showsDialog()) {
      <app-change-offset-dialog [changeTakesLongTime]="changeTakesLongTime()" (confirmed)="saveTemperatureOffset()" />
    }
  `,
  host: { class: 'page-frame' },
})
export class OffsetPageComponent {
  private readonly goBack = injectLeave();

  /** Absent while a page that measures no temperature is being left. */
  readonly offset = input<number>();
  /** The measured temperature, with the offset in it. */
  readonly temperature = input<number>();
  readonly changeTakesLongTime = input(false);
  /** Has failed when it gives false or fails; telling the user is its job. */
  readonly save = input.required<(offset: number) => Observable<unknown>>();

  protected readonly newOffset = linkedSignal(() => this.offset() ?? 0);
  protected readonly showsDialog = signal(false);
  protected readonly isSaving = signal(false);

  constructor() {
    // The dialog reads as if the offset were saved, so a back button that takes the page away must not lose it.
    inject(DestroyRef).onDestroy(() => this.showsDialog() && this.saveTemperatureOffset());
  }

  /** After a failure the page stays, so that the chosen offset can be sent again. */
  protected saveTemperatureOffset(): void {
    this.showsDialog.set(false);
    if (this.isSaving()) return;
    if (this.newOffset() === this.offset()) return this.goBack();
    this.isSaving.set(true);
    defer(() => this.save()(this.newOffset()))
      .pipe(catchError(() => of(false)))
      .subscribe((outcome) => {
        this.isSaving.set(false);
        if (outcome !== false) this.goBack();
      });
  }
}
