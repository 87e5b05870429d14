/*
 * Lists the people of a home in up to three groups: the signed-in user, the others and the pending
 * invitations. Users and invitations are turned into entries of one common shape, so the groups
 * can be drawn alike. The data comes from the base class, and this page has it fetched from the
 * backend on each creation.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed } from '@angular/core';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { KivoIconPersonAddComponent } from '../../ui-kit/icons/inline/kivo-icon-person-add.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { DisplayInvitation, DisplayUser } from './people';
import { PeoplePageBase } from './people-page-base';
import { PersonRowComponent } from './person-row.component';

/**
 * The link holds path segments below the list, in the form navigateItem takes. A lone id leads to
 * the page of that user.
 */
const userEntry = ({ id, name, email, backgroundColor: color }: DisplayUser) => ({
  color,
  primary: name,
  secondary: email,
  link: [id],
});

/**
 * The address takes the place of the name here. The 'invites' segment keeps a token from being
 * read as a user id by the routes.
 */
const invitationEntry = ({ token, email, backgroundColor: color }: DisplayInvitation) => ({
  color,
  primary: email,
  secondary: $localize`Invitation sent`,
  link: ['invites', token],
});

/** Who has access to the home, and who is invited. */
@Component({
  selector: 'app-people-list',
  imports: [
    ButtonComponent,
    KivoIconPersonAddComponent,
    ListComponent,
    ListItemComponent,
    NgTemplateOutlet,
    PersonRowComponent,
    SettingsPageComponent,
  ],
  templateUrl: './people-list.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
      container: people / inline-size;
    }
    .description {
      max-width: 46rem;
      font: var(--kvd-text-caption);
      color: var(--color-text-secondary);
    }
    .in-body {
      display: none;
    }
    /* On a small screen or with large text, the description in the footer would cover the list. */
    @container people (max-width: 21rem) {
      .description {
        display: none;
      }
      .in-body {
        display: block;
      }
    }
  `,
})
export class PeopleListComponent extends PeoplePageBase {
  protected readonly groups = computed(() => {
    // The defaults cover the time before the data is there: all groups are then empty and the
    // result is an empty array.
    const { loggedInUser, otherUsers = [], invitations = [] } = this.people() ?? {};
    // Groups without entries are dropped together with their title. A user alone at home with one
    // open invitation gets two groups, "You" and "Pending Invitations".
    return [
      { title: $localize`You`, entries: loggedInUser ? [userEntry(loggedInUser)] : [] },
      { title: $localize`Other people in this home`, entries: otherUsers.map(userEntry) },
      { title: $localize`Pending Invitations`, entries: invitations.map(invitationEntry) },
    ].filter(({ entries }) => entries.length);
  });

  /**
   * The base class calls this while its own fields are being initialised, before those of this
   * class exist. It must therefore not read any field declared here.
   */
  protected override skipStore(): boolean {
    return true;
  }
}
