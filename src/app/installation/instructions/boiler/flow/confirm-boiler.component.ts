/*
 * Shows the chosen system with its full name and any further model names, and has the user confirm
 * it with the checkmark. The system comes in from the owner and is passed to the flow service,
 * which sends its id and ignores the tap while a change is running. That same state drives the
 * loading display and `aria-busy`. Going back is only emitted, so the owner decides where it
 * leads.
 */
import { Component, inject, input, output } from '@angular/core';
import { BoilerSystem } from '../../../../core/care/care';
import { ListItemComponent } from '../../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../../../ui-kit/pages/settings-page.component';
import { BoilerComponent } from '../boiler.component';
import { AddBoilerDetailsService } from './add-boiler-details.service';

@Component({
  selector: 'app-confirm-boiler',
  imports: [BoilerComponent, ListComponent, ListItemComponent, SettingsPageComponent],
  template: `
    <app-settings-page
      i18n-titleText
      titleText="Confirm model"
      rightButton="CHECKMARK"
      [loading]="flow.isUpdating()"
      (rightClick)="flow.confirmBoilerSystem(system())"
      (backClick)="back.emit()"
    >
      <div class="settings-stack" [attr.aria-busy]="flow.isUpdating()">
        <app-boiler showFullName animateBoiler [boilerData]="system()" />
        @if (system().verboseNames?.length) {
          <section class="settings-section">
            <h2 class="settings-header" i18n>Other model names</h2>
            <app-list role="list">
              @for (name of system().verboseNames; track $index) {
                <app-list-item role="listitem">
                  <span primary-text>{{ name }}</span>
                </app-list-item>
              }
            </app-list>
          </section>
        }
      </div>
    </app-settings-page>
  `,
  styleUrl: '../busy.css',
})
export class ConfirmBoilerComponent {
  /**
   * Its id is what gets sent, so for a boiler with a controller this has to be the combination,
   * not the bare boiler.
   */
  readonly system = input.required<BoilerSystem>();
  readonly back = output();

  protected readonly flow = inject(AddBoilerDetailsService);
}
