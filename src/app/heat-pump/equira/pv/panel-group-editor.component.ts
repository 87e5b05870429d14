/*
 * Edits one panel group, picked by the route's `place`: "add" or "add-first" opens the form with
 * NEW_GROUP, a number opens the stored group at that index. Stored groups become texts for the
 * form, and saving turns the texts back into a group. Saving and removing share one store method,
 * which also passes on the groups the user saw, so that changePanelGroups can find the right one
 * in a newer list. After a failed write, both that seen list and the form's source stand still
 * until a write succeeds.
 */
import { Component, DestroyRef, computed, inject, linkedSignal, signal } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule } from '@angular/forms';
import { ActivatedRoute } from '@angular/router';
import { Observable, filter, map, tap } from 'rxjs';
import { EquiraHpState, EquiraPanelGroup } from '../../../core/equira/equira';
import { injectLeave } from '../../../host/navigation/leave';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { FormFieldInputDirective } from '../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../ui-kit/lists/form-field.component';
import { editForm } from '../../../ui-kit/pages/edit-form';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { equiraSignals } from '../equira-signals';
import { PV_FLOW, injectRelativePages } from '../settings/equira-navigation';
import { PanelGroupTexts, changePanelGroups, fromTexts, isInRange, toTexts } from './panel-group';
import { PanelGroupPictureComponent } from './panel-group-picture.component';

/** Most roofs with panels face south. */
const NEW_GROUP: PanelGroupTexts = { capacity: '', azimuth: '180', tilt: '30' };

const field = (name: keyof PanelGroupTexts) =>
  new FormControl(NEW_GROUP[name], {
    nonNullable: true,
    // An empty text is out of range too, so the empty capacity of a new group has to be filled in
    // before the form is valid.
    validators: ({ value }) => (isInRange(name, value as string) ? null : { range: true }),
  });

/** Adds, changes or removes the panels of one roof. */
@Component({
  selector: 'app-panel-group-editor',
  imports: [
    ButtonComponent,
    ConfirmDialogComponent,
    FormFieldComponent,
    FormFieldInputDirective,
    PanelGroupPictureComponent,
    ReactiveFormsModule,
    SettingsPageComponent,
  ],
  templateUrl: './panel-group-editor.component.html',
})
export class PanelGroupEditorComponent {
  private readonly pages = injectRelativePages();
  private readonly leave = injectLeave();
  private readonly page = inject(DestroyRef);
  private readonly place = inject(ActivatedRoute).snapshot.paramMap.get('place');
  /**
   * For "add" and "add-first" this is NaN. Looking up a group with it gives undefined, which leads
   * storedTexts to NEW_GROUP.
   */
  private readonly index = Number(this.place);
  protected readonly equira = equiraSignals();
  protected readonly isNew = this.place === 'add' || this.place === 'add-first';
  protected readonly title = this.isNew ? $localize`Add Panel Group` : $localize`Panel Group`;

  protected readonly asksToRemove = signal(false);
  /** From the request on. The group at this index is then another one, or none. */
  protected readonly isRemoving = signal(false);

  /** The stored groups may then have the change already, so another attempt starts again from those before it. */
  private hasFailed = false;
  /**
   * hasFailed is no signal, so setting it recomputes nothing by itself. It is read when the state
   * next changes, and then keeps the previous list.
   */
  private readonly groups = linkedSignal<EquiraPanelGroup[], EquiraPanelGroup[]>({
    source: () => this.equira.state()?.pvSystem?.panelGroups ?? [],
    computation: (stored, previous) => (this.hasFailed && previous ? previous.value : stored),
  });
  protected readonly exists = computed(() => this.isNew || this.isRemoving() || !!this.groups()[this.index]);

  protected readonly form = editForm({
    control: new FormGroup({ capacity: field('capacity'), azimuth: field('azimuth'), tilt: field('tilt') }),
    source$: this.equira.service.state$.pipe(
      filter(() => !this.hasFailed),
      map((state): PanelGroupTexts => this.storedTexts(state)),
    ),
    // The texts after a round trip through whole watts: 5.2004 kW becomes 5200 W and reads 5.2.
    asStored: (texts) => toTexts(fromTexts(texts)),
    // The change is laid over the group as it is stored now. Where there is none, all typed texts
    // make up the group.
    save: (texts, onto) => this.store((stored) => fromTexts(stored ? onto(toTexts(stored)) : texts)),
    saved: () => (this.place === 'add-first' ? this.pages.replace('../..', PV_FLOW) : this.leave()),
  });
  protected readonly typed = computed(() => fromTexts(this.form.value()));

  canDeactivate(): boolean {
    // A running removal makes unsaved input irrelevant, so nobody is asked about it.
    return this.isRemoving() || this.form.canDeactivate();
  }

  protected save(): void {
    if (!this.equira.isLoading()) this.form.save();
  }

  protected remove(): void {
    this.isRemoving.set(true);
    this.store().subscribe((isStored) => {
      this.asksToRemove.set(false);
      // After a failure the page is an editor again. After a success it leaves only if it is still
      // open. When the last group is gone, all PV pages are popped at once, and just this one is
      // left if the stack cannot do that.
      if (!isStored) this.isRemoving.set(false);
      else if (!this.page.destroyed && (this.hasPanels() || !this.pages.popPvFlow())) this.leave();
    });
  }

  private hasPanels(): boolean {
    return !!this.equira.state()?.pvSystem?.panelGroups.length;
  }

  private storedTexts({ pvSystem }: EquiraHpState): PanelGroupTexts {
    // With B removed from [A, B, C], index 1 holds C. The form keeps its own texts instead of
    // showing C.
    if (this.isRemoving()) return this.form.value();
    const group = pvSystem?.panelGroups[this.index];
    return group ? toTexts(group) : NEW_GROUP;
  }

  /** Without a change the opened group is removed. Whoever enters the first group wants Equira to plan with it. */
  private store(change?: (stored?: EquiraPanelGroup) => EquiraPanelGroup): Observable<boolean> {
    const seen = this.groups();
    const index = this.isNew ? undefined : this.index;
    const known = { usedForLoadShifting: !!this.equira.state()?.pvSystem?.usedForLoadShifting, panelGroups: seen };
    // The callback works on the list it is handed, not on `seen`. The flag turns on if that list
    // is empty and otherwise stays as it is.
    return this.equira.service
      .changePvSystem(known, ({ usedForLoadShifting, panelGroups }) => ({
        usedForLoadShifting: !panelGroups.length || usedForLoadShifting,
        panelGroups: changePanelGroups(panelGroups, { seen, index, change }),
      }))
      .pipe(tap((isStored) => (this.hasFailed = !isStored)));
  }
}
