import { Component, input } from '@angular/core';
import { Invitation } from './invitation-api.service';

export type JoinHomeState = 'joined-different-home' | 'already-joined' | 'new';

/** Who invites into which home, and what that means for the user. */
@Component({
  selector: 'app-join-home-description',
  templateUrl: './join-home-description.component.html',
})
export class JoinHomeDescriptionComponent {
  readonly invitation = input.required<Invitation>();
  readonly state = input<JoinHomeState>();
  readonly homeName = input('');
  readonly userName = input('');
}
