/*
 * Keeps the home's users and open invitations, each with its own loading flag. Loaded actions
 * replace a list, and the smaller changes edit it in place of a reload. The selectors at the end
 * combine both halves, so that readers see one loading state and one pair of lists.
 */
import { createFeatureSelector, createReducer, createSelector, on } from '@ngrx/store';
import { busyFlag } from '../store/busy-flag';
import { PeopleActions } from './people.actions';
import { Invitation, Person } from './person';

export interface PeopleSlice {
  /**
   * Null until the first load, which differs from an empty list. Changes that arrive before then
   * leave it null, so a partial list is not taken for a loaded one.
   */
  users: Person[] | null;
  invitations: Invitation[] | null;
  isLoadingUsers: boolean;
  isLoadingInvitations: boolean;
}

/**
 * Builds a new user and a new device list, since state in the store must not be changed in place.
 */
const withoutDevice = (user: Person, deviceId: number): Person => ({
  ...user,
  mobileDevices: user.mobileDevices.filter(({ id }) => id !== deviceId),
});

const withoutInvitation = (invitations: Invitation[], token: string): Invitation[] =>
  invitations.filter((invitation) => invitation.token !== token);

/**
 * Copies before sorting, because sort would otherwise reorder the array that came with the action
 * or sits in the state.
 */
const oldestFirst = (invitations: Invitation[]): Invitation[] =>
  [...invitations].sort((a, b) => Date.parse(a.firstSent) - Date.parse(b.firstSent));

/**
 * The loaded actions appear twice, in busyFlag and in an on of their own. NgRx runs both in order
 * on the same state, so the flag falls and the list arrives in one step. A sent invitation first
 * drops the one with its token: sending b again to [a, b] gives two entries, not three, sorted by
 * their first sending.
 */
export const peopleReducer = createReducer<PeopleSlice>(
  { users: null, invitations: null, isLoadingUsers: false, isLoadingInvitations: false },
  ...busyFlag<PeopleSlice>('isLoadingUsers', {
    on: [PeopleActions.loadPeopleData],
    off: [PeopleActions.usersDataLoaded, PeopleActions.usersDataLoadFailed],
  }),
  ...busyFlag<PeopleSlice>('isLoadingInvitations', {
    on: [PeopleActions.loadInvitationsData],
    off: [PeopleActions.invitationsDataLoaded, PeopleActions.invitationsDataLoadFailed],
  }),
  on(PeopleActions.usersDataLoaded, (state, { users }): PeopleSlice => ({ ...state, users })),
  on(PeopleActions.invitationsDataLoaded, (state, { invitations }): PeopleSlice => ({
    ...state,
    invitations: oldestFirst(invitations),
  })),
  on(PeopleActions.userRemoved, (state, { email }): PeopleSlice => ({
    ...state,
    users: state.users && state.users.filter((user) => user.email !== email),
  })),
  on(PeopleActions.mobileDeviceRemoved, (state, { deviceId }): PeopleSlice => ({
    ...state,
    users: state.users && state.users.map((user) => withoutDevice(user, deviceId)),
  })),
  on(PeopleActions.invitationSent, (state, { invitation }): PeopleSlice => ({
    ...state,
    invitations:
      state.invitations && oldestFirst([...withoutInvitation(state.invitations, invitation.token), invitation]),
  })),
  on(PeopleActions.invitationRevoked, (state, { token }): PeopleSlice => ({
    ...state,
    invitations: state.invitations && withoutInvitation(state.invitations, token),
  })),
);

/**
 * The name has to match the one under which the facade provides this state.
 */
const selectSlice = createFeatureSelector<PeopleSlice>('people');

export const selectUsers = createSelector(selectSlice, ({ users }) => users);
export const selectInvitations = createSelector(selectSlice, ({ invitations }) => invitations);
/**
 * Stays true until neither list is loading: with the users there and the invitations still on
 * their way, it is true.
 */
export const selectIsLoadingPeople = createSelector(
  selectSlice,
  ({ isLoadingUsers, isLoadingInvitations }) => isLoadingUsers || isLoadingInvitations,
);
/** Persons and invitations, once both lists are there. */
export const selectPeople = createSelector(
  selectUsers,
  selectInvitations,
  (users, invitations): [Person[], Invitation[]] | undefined =>
    users && invitations ? [users, invitations] : undefined,
);
