/*
 * Shows a fixed, translatable notice that the invitation can no longer be used and how to get
 * another, without inputs or state.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-join-home-invalid-invitation',
  template: `
    <h2 i18n>Invitation Invalid</h2>
    <p>
      <ng-container i18n>The invitation is no longer available.</ng-container>
      <br /><br />
      <ng-container i18n>
        If you want to join this home again, please request another invitation from one of the kivo⁠° users.
      </ng-container>
    </p>
  `,
})
export class JoinHomeInvalidInvitationComponent {}
