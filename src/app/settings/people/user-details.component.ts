/*
 * Looks up one person by the `id` input in the people that the base class provides, and derives
 * the title, the sorted phones and the kind of removal from that entry. If the people are there
 * but the id is not among them, the page goes back by itself. A finished removal also closes the
 * question and goes back.
 */
import { Component, computed, effect, input, signal, untracked } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { DeleteAccountDialogComponent } from './delete-account-dialog.component';
import { isLocationMissing, removalOf } from './people';
import { PeoplePageBase } from './people-page-base';
import { PersonRowComponent } from './person-row.component';
import { RemoveUserDialogComponent } from './remove-user-dialog.component';

/** One person with their phones, and the way to take them out of the home. */
@Component({
  selector: 'app-user-details',
  imports: [
    ButtonComponent,
    DeleteAccountDialogComponent,
    ListComponent,
    ListItemComponent,
    PersonRowComponent,
    RemoveUserDialogComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './user-details.component.html',
  styles: '.fault { color: var(--color-error); }',
})
export class UserDetailsComponent extends PeoplePageBase {
  readonly id = input.required<string>();

  protected readonly isLocationMissing = isLocationMissing;
  protected readonly isAsking = signal(false);
  protected readonly user = computed(() => this.people()?.allUsers.find(({ id }) => id === this.id()));
  /**
   * The spread makes a copy, because `sort` works in place and would reorder the phones of the
   * shared person.
   */
  protected readonly mobileDevices = computed(() =>
    [...(this.user()?.mobileDevices ?? [])].sort((a, b) => a.name.localeCompare(b.name)),
  );
  /**
   * `people()` can't be undefined on the right side, since `user()` was found in it.
   */
  protected readonly removal = computed(() => this.user() && removalOf(this.user()!, this.people()!));
  protected readonly title = computed(() => {
    if (!this.user()) return $localize`People`;
    // Compares by reference, so "You" needs `loggedInUser` to be the very object that stands in
    // `allUsers`.
    return this.user() === this.people()?.loggedInUser ? $localize`You` : $localize`Other people in this home`;
  });

  constructor() {
    super();
    // `untracked` keeps signals that `goBack` reads from becoming triggers of this effect.
    effect(() => this.people() && !this.user() && untracked(this.goBack));
  }

  protected onRemoved(): void {
    this.isAsking.set(false);
    this.goBack();
  }
}
