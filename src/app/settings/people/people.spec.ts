/*
 * Checks which removal each person's page offers and how colours are handed out, by running
 * displayPeople and removalOf on minimal data.
 */
import { Invitation, Person } from '../../core/people/person';
import { displayPeople, removalOf } from './people';

/**
 * The viewer always has the id 'me', so a list with 'me' in it contains the signed-in user. The
 * users carry nothing but an id.
 */
const people = (ids: string[], isCustomerSupport = false, invitations: Invitation[] = []) =>
  displayPeople(
    ids.map((id) => ({ id }) as Person),
    invitations,
    { id: 'me', email: 'me@example.com', isCustomerSupport },
  );

// Expected values follow allUsers, with the signed-in user first. For ['other'] seen by support,
// that is the added support entry and then 'other'.
it.each([
  [['me'], false, ['deleteAccountAndHome']],
  [['other', 'me'], false, ['deleteAccount', 'revokeAccess']],
  [['other'], true, [undefined, 'revokeAccess']],
  [[], true, [undefined]],
  [['other'], false, [undefined]],
])('in a home of %j, seen by support: %s, the pages offer %j', (ids, isSupport, expected) => {
  const all = people(ids, isSupport);
  expect(all.allUsers.map((user) => removalOf(user, all))).toEqual(expected);
});

it('gives the invitations the colours that follow those of the other users', () => {
  const ids = ['me', ...Array.from({ length: 12 }, (_, index) => `${index}`)];
  const { otherUsers, invitations } = people(ids, false, [{} as Invitation]);
  // The last three of twelve users have the indexes 9, 10 and 11 and get palette colours 9, 0 and
  // 1. The invitation follows with 12 and gets colour 2.
  const colors = [...otherUsers.slice(9), ...invitations].map(({ backgroundColor }) => backgroundColor);
  expect(colors).toEqual(['#668DFF', '#7CE5AC', '#66A7FF', '#83C2C4']);
});
