/*
 * Supplies the list, card and form field examples with sample values. The form controls are set up
 * so that the page shows a valid, an invalid and a disabled field from the start. The rooms can be
 * put in another order: a drop and a direct call of move end in the same update of the signal.
 */
import { CdkDrag, CdkDragDrop, CdkDragHandle, CdkDropList, moveItemInArray } from '@angular/cdk/drag-drop';
import { Component, signal } from '@angular/core';
import { FormControl, FormsModule, ReactiveFormsModule, Validators } from '@angular/forms';
import { RadiocheckComponent } from '../buttons/radiocheck.component';
import { ToggleSwitchComponent } from '../buttons/toggle-switch.component';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { CardBodyComponent } from '../lists/card-body.component';
import { CardThumbnailComponent } from '../lists/card-thumbnail.component';
import { CardTitleComponent } from '../lists/card-title.component';
import { CardComponent } from '../lists/card.component';
import { ExpandableCardComponent } from '../lists/expandable-card.component';
import { FormFieldInputDirective } from '../lists/form-field-input.directive';
import { FormFieldComponent } from '../lists/form-field.component';
import { ListItemDragHandleComponent } from '../lists/list-item-drag-handle.component';
import { ListItemComponent } from '../lists/list-item.component';
import { ListComponent } from '../lists/list.component';
import { InFormDirective } from '../select/in-form.directive';
import { GalleryStateComponent } from './gallery-state.component';

@Component({
  selector: 'app-gallery-lists',
  imports: [
    CardBodyComponent,
    CardComponent,
    CardThumbnailComponent,
    CardTitleComponent,
    CdkDrag,
    CdkDragHandle,
    CdkDropList,
    ExpandableCardComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    InFormDirective,
    GalleryStateComponent,
    ListComponent,
    ListItemComponent,
    ListItemDragHandleComponent,
    RadiocheckComponent,
    ReactiveFormsModule,
    SvgSymbolDirective,
    ToggleSwitchComponent,
  ],
  templateUrl: './lists-section.component.html',
  styleUrl: './gallery-columns.css',
})
export class ListsSectionComponent {
  protected readonly isEarlyStartOn = signal(true);
  protected readonly isExpanded = signal(false);
  protected readonly presses = signal(0);
  /**
   * Has to be spelled exactly like one of the modes below to stand for a choice among them.
   */
  protected readonly chosen = signal('Light Mode');
  protected readonly modes = ['System Default', 'Dark Mode', 'Light Mode'];
  protected readonly rooms = signal(['Living room', 'Bath', 'Bedroom']);

  /**
   * Being non-nullable, it goes back to 'Elm House' on a reset, not to null.
   */
  protected readonly homeName = new FormControl('Elm House', { nonNullable: true, validators: Validators.required });
  /**
   * Two characters where at least four are asked for, so the control is invalid from the start.
   */
  protected readonly pin = new FormControl('12', { nonNullable: true, validators: Validators.minLength(4) });
  /**
   * A disabled control is left out of validation, so it counts as neither valid nor invalid.
   */
  protected readonly locked = new FormControl({ value: 'Elm House', disabled: true });
  protected readonly area = new FormControl(84);

  constructor() {
    // Puts the control in the state of a field that the user has already left, which forms
    // commonly wait for before they show an error.
    this.pin.markAsTouched();
  }

  protected drop({ previousIndex, currentIndex }: CdkDragDrop<unknown>): void {
    this.move(previousIndex, currentIndex);
  }

  protected move(from: number, to: number): void {
    // Works on a copy, because a signal that gets the same array back sees no change and would not
    // redraw the list. move(0, 2) turns the starting order into Bath, Bedroom, Living room.
    // Indexes beyond the ends are clamped by moveItemInArray.
    this.rooms.update((rooms) => {
      const moved = [...rooms];
      moveItemInArray(moved, from, to);
      return moved;
    });
  }
}
