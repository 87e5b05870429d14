import { Component, computed, inject, input, signal } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ConfirmDialogComponent } from '../../../ui-kit/dialog/confirm-dialog.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { panelTitle } from '../../../ui-kit/panel/page-title.service';
import { PanelStateService } from '../../../ui-kit/panel/panel-state.service';
import { EntryForm } from './entry-form';
import { GoodJobComponent } from './good-job.component';

/** All of an entry's page but its fields: title, buttons, the question before deleting, and the thanks after adding. */
@Component({
  selector: 'app-entry-form',
  imports: [ButtonComponent, ConfirmDialogComponent, GoodJobComponent, SettingsPageComponent],
  templateUrl: './entry-form.component.html',
  styles: `
    fieldset {
      min-width: 0;
      margin: 0;
      padding: 0;
      border: 0;
    }
  `,
})
export class EntryFormComponent {
  readonly page = input.required<EntryForm>();

  protected readonly panels = inject(PanelStateService);
  protected readonly asksToDelete = signal(false);
  protected readonly title = computed(() => this.page().texts[this.page().id ? 'titleEdit' : 'titleAdd']);
  protected readonly isBusy = computed(() => this.page().form.busy() || this.page().isDeleting());

  constructor() {
    panelTitle(this.title);
  }

  /** Enter in a text field saves. The other controls have their own use for it. */
  protected onEnter({ target }: Event): void {
    if (target instanceof HTMLInputElement && target.type === 'text') this.page().save();
  }
}
