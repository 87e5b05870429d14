/*
 * Turns the raw users and invitations of a home into what the pages display, and decides which
 * kind of removal a person's page offers. displayPeople separates the viewer from the others and
 * assigns colours; removalOf then works on its result. The functions keep no state and leave their
 * input unchanged.
 */
import { Invitation, Person, PersonMobileDevice } from '../../core/people/person';

export type DisplayUser = Person & { backgroundColor: string };
export type DisplayInvitation = Invitation & { backgroundColor: string };

/** The people of a home as the pages show them. */
export interface People {
  /** Missing when the account is not among the home's users. */
  loggedInUser?: DisplayUser;
  otherUsers: DisplayUser[];
  /**
   * The signed-in user comes first, if there is one.
   */
  allUsers: DisplayUser[];
  invitations: DisplayInvitation[];
}

export interface Viewer {
  id: string;
  email: string;
  isCustomerSupport: boolean;
}

/**
 * removalOf recognises the support entry by this id.
 */
const CUSTOMER_SUPPORT_ID = 'customer-support';
const OWN_COLOR = '#62C1F0';
const PALETTE = '#7CE5AC #66A7FF #83C2C4 #7EC2D1 #FFCB66 #FFE466 #FFB266 #9291D3 #73D9AF #668DFF'.split(' ');

/**
 * Colours repeat after the ten of the palette: with first = 8, the entries 0, 1 and 2 get the
 * colours 8, 9 and 0.
 */
const colored = <T>(entries: readonly T[], first = 0) =>
  entries.map((entry, index) => ({ ...entry, backgroundColor: PALETTE[(first + index) % PALETTE.length] }));

const supportEntry = ({ email }: Viewer): Person => ({
  id: CUSTOMER_SUPPORT_ID,
  name: $localize`Customer Support`,
  email,
  locale: 'en',
  mobileDevices: [],
});

export function displayPeople(users: readonly Person[], invitations: readonly Invitation[], viewer: Viewer): People {
  // A viewer found among the users is taken from there, even for customer support. The made-up
  // entry serves only support that is not listed.
  const own = users.find(({ id }) => id === viewer.id) ?? (viewer.isCustomerSupport ? supportEntry(viewer) : undefined);
  const loggedInUser = own && { ...own, backgroundColor: OWN_COLOR };
  // Compares by object identity. The support entry is not in the list, so nobody is left out in
  // that case.
  const otherUsers = colored(users.filter((user) => user !== own));
  // Invitations continue the colour sequence: after three other users, the first invitation gets
  // colour 3.
  return {
    loggedInUser,
    otherUsers,
    allUsers: loggedInUser ? [loggedInUser, ...otherUsers] : otherUsers,
    invitations: colored(invitations, otherUsers.length),
  };
}

export type Removal = 'revokeAccess' | 'deleteAccount' | 'deleteAccountAndHome';

/** What a person's page offers. Deleting always hits the signed-in account, so only that account's page offers it. */
export function removalOf({ id }: Person, { loggedInUser, allUsers }: People): Removal | undefined {
  // The support entry counts as well. Support looking at a home with one user sees two people, so
  // that user's access can be revoked.
  const isAlone = allUsers.length === 1;
  // Without a signed-in user, each person lands here. The only person of a home gets no offer, so
  // a revocation can't leave it empty.
  if (id !== loggedInUser?.id) return isAlone ? undefined : 'revokeAccess';
  if (id === CUSTOMER_SUPPORT_ID) return undefined;
  return isAlone ? 'deleteAccountAndHome' : 'deleteAccount';
}

/**
 * A missing location matters only while tracking is on.
 */
export const isLocationMissing = ({ settings, location }: PersonMobileDevice): boolean =>
  settings.geoTrackingEnabled && !location;
