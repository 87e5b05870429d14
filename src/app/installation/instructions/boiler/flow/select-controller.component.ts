/*
 * Asks which controller is fitted into the chosen boiler and hands the answer on as a boiler
 * system. Each entry of `combinedSystems` is a system of its own, whose `fitIn` gives the row its
 * picture and names. Where a controller is optional, a further row offers the boiler itself. Both
 * kinds of row end in `selectBoilerSystem`, so the confirmation step needs no special case for a
 * boiler without a controller.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { BoilerSystem } from '../../../../core/care/care';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';
import { FallbackImageDirective, NO_IMAGE } from '../../../../ui-kit/media/fallback-image.directive';
import { SettingsPageComponent } from '../../../../ui-kit/pages/settings-page.component';
import { BoilerComponent } from '../boiler.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';
import { CannotFindRowComponent } from './cannot-find-row.component';

@Component({
  selector: 'app-select-controller',
  imports: [
    BoilerComponent,
    CannotFindRowComponent,
    FallbackImageDirective,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
  ],
  template: `
    <app-settings-page
      i18n-titleText
      titleText="Select controller"
      [loading]="flow.isUpdating()"
      (backClick)="back.emit()"
    >
      <div class="settings-form" [attr.aria-busy]="flow.isUpdating()">
        <app-boiler hideDetails [boilerData]="picture()" />
        <p class="settings-text" i18n>
          Your boiler might have an additional controller fitted into the control panel. Which of the following matches
          the one fitted into your boiler?
        </p>
        @if (boiler().fitInAvailability === 'OPTIONAL') {
          <app-list>
            <app-list-item interactive arrow (click)="flow.selectBoilerSystem(boiler())">
              <img icon src="assets/images/tendra/no-controller.svg" i18n-alt alt="No Controller" />
              <span primary-text i18n>No additional controller</span>
            </app-list-item>
          </app-list>
        }
        @if (boiler().combinedSystems?.length) {
          <app-list>
            @for (system of boiler().combinedSystems; track system.id) {
              <app-list-item interactive arrow (click)="flow.selectBoilerSystem(system)">
                <img
                  icon
                  i18n-alt
                  alt="Controller"
                  [src]="system.fitIn?.thumbnailUrl || noImage"
                  [appFallbackImage]="noImage"
                />
                <span primary-text>{{ system.fitIn?.modelName }}</span>
                <span secondary-text>{{ system.fitIn?.manufacturer }}</span>
              </app-list-item>
            }
          </app-list>
        }
        <app-cannot-find-row i18n (click)="flow.canNotFindBoiler()">I cannot find my controller</app-cannot-find-row>
      </div>
    </app-settings-page>
  `,
  styleUrls: ['./steps.css', '../busy.css'],
  styles: `
    .settings-text {
      padding: 4px 16px;
    }
  `,
})
export class SelectControllerComponent {
  /**
   * The row without a controller appears only if `fitInAvailability` is 'OPTIONAL'. With another
   * value the user has to pick a combination or say that the controller cannot be found.
   */
  readonly boiler = input.required<BoilerSystem>();
  readonly back = output();

  protected readonly flow = inject(AddBoilerDetailsService);
  /**
   * Serves as the source where a controller has no thumbnail, and is handed to the fallback
   * directive as well.
   */
  protected readonly noImage = NO_IMAGE;
  /**
   * The picture meant for this step goes before the general one. With only `thumbnailUrl` set to
   * 'a.png' the result holds 'a.png', and with `fitInSelectionThumbnail` set to 'b.png' as well it
   * holds 'b.png'. It shows the boiler the question is about, and does not change what a row
   * selects.
   */
  protected readonly picture = computed(() => ({
    thumbnailUrl: this.boiler().fitInSelectionThumbnail || this.boiler().thumbnailUrl,
  }));
}
