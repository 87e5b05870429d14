/*
 * Shows one open invitation, which can be sent again or revoked. The invitation is not fetched by
 * itself but looked up by its token in the shared people data. On creation the page also registers
 * a check that reloads this data and reports whether the invitation still exists.
 */
import { Component, computed, input } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { watchSubject } from '../../core/http/watch-subject';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { DayDatePipe } from '../../ui-kit/temperature/day-date';
import { PeoplePageBase } from './people-page-base';
import { PersonRowComponent } from './person-row.component';

/** An invitation that is still open. */
@Component({
  selector: 'app-invitation-detail',
  imports: [
    ButtonComponent,
    DayDatePipe,
    ListComponent,
    ListItemComponent,
    PersonRowComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './invitation-detail.component.html',
})
export class InvitationDetailComponent extends PeoplePageBase {
  readonly token = input.required<string>();

  /**
   * Undefined while the data is loading and also when no invitation has this token.
   */
  protected readonly invitation = computed(() =>
    this.people()?.invitations.find(({ token }) => token === this.token()),
  );

  constructor() {
    super();
    watchSubject(async () => {
      // The reload has to come before the wait, which ends at the first moment isLoading$ reports
      // false. The lookup afterwards then sees the reloaded lists.
      this.reload();
      await firstValueFrom(this.peopleFacade.isLoading$.pipe(filter((isLoading) => !isLoading)));
      return !!this.invitation();
    });
  }

  protected resend(): void {
    if (!this.isSending()) this.usersSettingsService.resendInvitation(this.token());
  }

  protected revoke(): void {
    if (this.isSending()) return;
    this.usersSettingsService.revokeInvitation(this.token());
    // Leaves at once, without waiting for the outcome of the revocation.
    this.goBack();
  }
}
