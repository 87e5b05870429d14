/*
 * Declares the events that move users and invitations through the store. A load request ends in a
 * loaded or a failed action, while removed, sent and revoked actions change the held lists
 * directly.
 */
import { createActionGroup, emptyProps, props } from '@ngrx/store';
import { Invitation, Person } from './person';

export const PeopleActions = createActionGroup({
  source: 'People',
  events: {
    'Load People Data': props<{ skipStore?: boolean }>(),
    'Load Invitations Data': props<{ skipStore?: boolean }>(),
    'Users Data Loaded': props<{ users: Person[] }>(),
    'Invitations Data Loaded': props<{ invitations: Invitation[] }>(),
    'Users Data Load Failed': emptyProps(),
    'Invitations Data Load Failed': emptyProps(),
    'User Removed': props<{ email: string }>(),
    'Mobile Device Removed': props<{ deviceId: number }>(),
    'Invitation Sent': props<{ invitation: Invitation }>(),
    'Invitation Revoked': props<{ token: string }>(),
  },
});
