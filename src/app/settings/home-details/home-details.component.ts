/*
 * Lists the pages for the home's name, address and contact, and holds the flag that shows the
 * dialog for deleting the home. Loading, failure and navigation come from the base class.
 */
import { Component, computed, signal } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { DeleteHomeDialogComponent } from './delete-home-dialog.component';
import { HomeDetailsBase } from './home-details-base';

/** The ways to the home's name, address and contact, and to its deletion. */
@Component({
  selector: 'app-home-details',
  imports: [ButtonComponent, DeleteHomeDialogComponent, ListComponent, ListItemComponent, SettingsPageComponent],
  templateUrl: './home-details.component.html',
  styles: 'app-list { container: rows / inline-size; }',
})
export class HomeDetailsComponent extends HomeDetailsBase {
  protected readonly displayDeleteHomeDialog = signal(false);
  /**
   * The page names complete the path in open() and have to match the paths of the routes. The name
   * is undefined until the home has loaded, and being computed, the list follows a rename.
   */
  protected readonly homeSettingsItems = computed(() => [
    { page: 'rename', label: $localize`Home name`, value: this.homeDetails()?.name },
    { page: 'address', label: $localize`Primary address` },
    { page: 'contact', label: $localize`Contact details` },
  ]);
}
