/*
 * Answers for the signed-in user's account, homes and invitations, with the main backend and the
 * user management as two separate APIs. Both work on the same world data, where users are keyed by
 * email address and homes by id. A user refers to homes by id, so creating a home or accepting an
 * invitation changes that list, and deleting an account also clears away homes that nobody uses
 * any more.
 */
import { home as makeHome } from '../fixtures/home.ts';
import type { User } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import type { World } from '../worlds/world.ts';

const ADDRESS = { addressLine1: 'string', zipCode: 'string', city: 'string', country: 'string' } as const;

/**
 * Invitations are stored inside their homes, so the token is searched for across all homes.
 * Object.hasOwn keeps inherited names such as "toString" from passing as tokens.
 */
function invitationOf({ world, params }: Call<unknown>) {
  const home = Object.values(world.data.homes).find(({ invitations }) => Object.hasOwn(invitations, params['token']));
  const { invitations, details } = found(home, 'invitation');
  return { invitation: invitations[params['token']], invitations, details };
}

/** Whoever lives elsewhere leaves that home by joining another one. */
function moveIn(user: User, homeId: number): void {
  // The list is replaced, not extended; the data of the home left behind stays in the world.
  user.homes = [homeId];
}

function deleteAccount(world: World, user: User): void {
  // The user goes first, so that usersOf counts only those who remain. A home that others still
  // use is kept.
  delete world.data.users[user.email];
  for (const id of user.homes) if (world.usersOf(id).length === 0) delete world.data.homes[id];
}

/**
 * Throws instead of returning a result, so handlers call it before they read or change anything.
 */
const sameUser = ({ user, params }: Call<unknown>) => {
  if (params['email'] !== user.email) throw new Refusal(403, 'forbidden', 'This is not your account.');
};

/** What the main backend and the user management know about the person who is signed in. */
export function account(main: Api, users: Api): void {
  main.get('/me', ({ user }) => ({ ...user, homes: user.homes.map((id) => ({ id })) }));

  main.get('/users/:email/intercom', (call) => {
    sameUser(call);
    return { user_id: call.user.id, messenger_hmac: 'no-messenger-here' };
  });
  main.get('/users/:email/iterable', (call) => {
    sameUser(call);
    // exp is in seconds while now is in milliseconds; 900 makes the token last 15 minutes. A now
    // of 1,000,000 gives 1,900.
    return { token: call.world.sign({ email: call.user.email, exp: Math.floor(call.now / 1000) + 900 }) };
  });

  main.post('/signupCheck', { email: 'string', scope: 'string' }, ({ world, body }) => {
    // An address in use is answered without content, an unused one with 404.
    if (!world.user(body.email)) throw new Refusal(404, 'notFound', 'Nobody uses this address.');
  });

  main.post(
    '/homes',
    { name: 'string', address: ADDRESS, 'geolocation?': 'any', 'contactDetails?': 'record' },
    ({ world, body, user, now, reply }) => {
      // Object keys are text and become numbers first; the 0 gives the first home the id 1.
      const id = Math.max(0, ...Object.keys(world.data.homes).map(Number)) + 1;
      // The fixed fields follow the spread, so they win over fields of the same name in the body.
      const details = { ...body, id, dateTimeZone: 'Europe/Berlin', temperatureUnit: 'CELSIUS' };
      world.data.homes[id] = makeHome(now, { details, rooms: [], devices: [] });
      moveIn(user, id);
      reply.code(201);
      return world.data.homes[id].details;
    },
  );

  main.get('/invitations/:token', (call) => {
    const { details, invitation } = invitationOf(call);
    // The first user found in the home counts as the inviter; in a home without users, name and
    // email stay undefined.
    const [inviter] = call.world.usersOf(details.id);
    return { token: invitation.token, home: details, inviter: { name: inviter?.name, email: inviter?.email } };
  });
  main.post('/invitations/:token/accept', 'any', (call) => {
    const { invitation, invitations, details } = invitationOf(call);
    // An invitation works once: after this, its token is no longer found.
    delete invitations[invitation.token];
    moveIn(call.user, details.id);
    return details;
  });
  main.post('/invitations/:token/reject', 'any', (call) => {
    const { invitation, invitations } = invitationOf(call);
    delete invitations[invitation.token];
  });

  main.post(
    '/users/:email/mobileDeviceClaim',
    { mobileDeviceId: 'integer', settings: 'record', metadata: 'record' },
    (call) => {
      sameUser(call);
      const { world, user, body } = call;
      // Looks through the phones of all the user's homes; an id without a home adds none.
      const phones = user.homes.flatMap((id) => Object.values(world.home(id)?.phones ?? {}));
      const phone = found(
        phones.find(({ id }) => id === body.mobileDeviceId),
        'mobile device',
      );
      // The metadata is replaced as a whole, whereas the settings below are merged, so those not
      // sent keep their values.
      Object.assign(phone, { owner: user.email, metadata: body.metadata });
      Object.assign(phone.settings, body.settings);
      return { mobileDeviceIdValue: phone.id };
    },
  );

  users.patch('/user', { 'name?': 'string', 'locale?': 'string' }, ({ user, body }) => {
    Object.assign(user, body);
    return user;
  });
  users.delete('/user', ({ world, user }) => deleteAccount(world, user));
  users.post('/user/changePassword', 'record', () => undefined);
  users.post('/user/changeEmail', 'record', ({ world, user, body }) => {
    // The new address is accepted under either name, and email wins if both are sent.
    const email = body['email'] ?? body['newEmail'];
    if (typeof email !== 'string' || !email.includes('@')) throw new Refusal(422, 'invalidEmail');
    if (world.user(email)) throw new Refusal(422, 'emailTaken');
    // Users are keyed by their address, so setting the field alone would leave the entry under the
    // old key.
    world.changeEmail(user, email);
  });
}
