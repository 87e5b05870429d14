/*
 * Supplies the sample state for a gallery template: an edit form, choice lists, a temperature and
 * the dialogs. The form gets its start value and its save as rxjs streams built on the spot. The
 * dialogs share one signal, which remove() and the callback given to phoneAppOnly both write to.
 */
import { Component, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule, Validators } from '@angular/forms';
import { map, of, timer } from 'rxjs';
import { VelinoLogoComponent } from '../brand/velino-logo.component';
import { ButtonComponent } from '../buttons/button.component';
import { ConfirmDialogComponent } from '../dialog/confirm-dialog.component';
import { phoneAppOnly } from '../dialog/phone-app-only';
import { Choice, ChoiceListComponent } from '../lists/choice-list.component';
import { FormFieldInputDirective } from '../lists/form-field-input.directive';
import { FormFieldComponent } from '../lists/form-field.component';
import { ListItemComponent } from '../lists/list-item.component';
import { ListComponent } from '../lists/list.component';
import { WheelRowComponent } from '../lists/wheel-row.component';
import { editForm } from '../pages/edit-form';
import { SettingsPageComponent } from '../pages/settings-page.component';
import { SkillPageComponent } from '../pages/skill-page.component';
import { TemperaturePickerComponent } from '../pickers/temperature-picker.component';
import { SplitViewComponent } from '../tabs/split-view.component';
import { GalleryStateComponent } from './gallery-state.component';

@Component({
  selector: 'app-pages-section',
  imports: [
    ButtonComponent,
    ChoiceListComponent,
    ConfirmDialogComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    GalleryStateComponent,
    ListComponent,
    ListItemComponent,
    ReactiveFormsModule,
    SettingsPageComponent,
    SkillPageComponent,
    SplitViewComponent,
    TemperaturePickerComponent,
    VelinoLogoComponent,
    WheelRowComponent,
  ],
  templateUrl: './pages-section.component.html',
  styleUrls: ['./gallery-columns.css'],
  styles: `
    .frame {
      height: 560px;
      overflow: hidden;
      border: 1px solid var(--color-border);
      border-radius: var(--kvd-radius-l);
    }
    .wide {
      grid-column: 1 / -1;
    }
    .line {
      display: flex;
      flex-wrap: wrap;
      gap: 10px;
      align-items: center;
    }
  `,
})
export class PagesSectionComponent {
  /**
   * The control itself begins as an empty text, which Validators.required counts as invalid;
   * 'Linden Street' comes through source$. With nonNullable, a reset goes back to '' and not to
   * null.
   */
  protected readonly name = editForm({
    control: new FormControl('', { nonNullable: true, validators: Validators.required }),
    source$: of('Linden Street'),
    // The timer emits 0 after one second and completes; map turns that 0 into true, so a
    // subscriber sees a late success.
    save: () => timer(1000).pipe(map(() => true)),
  });
  protected readonly hasFailed = signal(true);

  protected readonly endings: Choice<string>[] = [
    { value: 'next', label: 'Until the next change', secondary: 'Then the schedule goes on', icon: 'next-time-block' },
    { value: 'timer', label: 'Timer', icon: 'timer' },
    { value: 'never', label: 'Until you end it', icon: 'infinity' },
    { value: 'away', label: 'Until you leave', icon: 'away-mode', disabled: true },
  ];
  /**
   * Has to equal a value in endings; 'next' is the first entry.
   */
  protected readonly ending = signal('next');
  /**
   * The second argument of map is the index, so Living room gets 0, Kitchen 1 and Bath 2.
   */
  protected readonly rooms = ['Living room', 'Kitchen', 'Bath'].map((label, value) => ({ value, label }));
  /**
   * Holds values from rooms, not labels: [0] is Living room.
   */
  protected readonly chosenRooms = signal([0]);
  protected readonly temperature = signal<number | null>(18);

  /**
   * One signal for all dialogs means that two of these states can't hold at once; null stands for
   * none.
   */
  protected readonly dialog = signal<'remove' | 'busy' | 'stacked' | 'message' | null>(null);
  protected readonly addDevice = phoneAppOnly(() => this.dialog.set('message'));

  /**
   * Shows 'busy' at once and goes back to null after 1.5 seconds; nothing is really removed.
   */
  protected remove(): void {
    this.dialog.set('busy');
    setTimeout(() => this.dialog.set(null), 1500);
  }
}
