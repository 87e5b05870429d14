/*
 * Registers the routes for a home's residents, their open invitations and their phones. A resident
 * is a user whose list of homes names this one, and a phone belongs to a user through the e-mail
 * address in its owner field. Invitations are kept on the home under their token, and each sending
 * pushes a letter into the world's mails. Handlers look a record up before they change anything.
 */
import { randomUUID } from 'node:crypto';
import type { Home, Invitation, Open, Phone } from '../homes/model.ts';
import { WHEREABOUTS, isAtHome } from '../homes/phones.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';

/**
 * Works out atHome anew on each call instead of storing it; a phone whose location is null keeps
 * null here.
 */
const phoneView = (home: Home, { id, name, settings, location }: Phone) => ({
  id,
  name,
  settings,
  location: location && { ...location, atHome: isAtHome(home, location) },
});

/**
 * Copies lastSent into the letter, so a resend has to update the invitation before it calls this.
 */
function mail({ world, home, user }: Call<unknown>, { email, token, lastSent }: Invitation): void {
  world.data.mails.push({
    to: email,
    subject: `${user.name} invites you to ${home.details.name}`,
    link: `/${user.locale}/home-setup/join-home?token=${token}`,
    sent: lastSent,
  });
}

/** The people of a home, the invitations that are still open, and everybody's phones. */
export function people(api: Api): void {
  api.get('/users', ({ world, home }) =>
    world.usersOf(home.details.id).map(({ id, name, email, locale }) => ({
      id,
      name,
      email,
      locale,
      mobileDevices: Object.values(home.phones)
        .filter((phone) => phone.owner === email)
        .map((phone) => ({ ...phoneView(home, phone), deviceMetadata: (phone.metadata as { device: Open }).device })),
    })),
  );
  api.delete('/users/:email', ({ world, home, params }) => {
    const id = home.details.id;
    const residents = world.usersOf(id);
    const leaving = found(
      residents.find(({ email }) => email === params['email']),
      'user',
    );
    // Comes after the lookup, so an unknown address is answered as a missing user even where one
    // resident is left.
    if (residents.length === 1) throw new Refusal(422, 'lastUserCannotBeRemoved');
    // The account itself stays and only loses this home.
    leaving.homes = leaving.homes.filter((homeId) => homeId !== id);
    // Object.values lists the phones before the first one is deleted, so the loop misses none.
    for (const phone of Object.values(home.phones)) if (phone.owner === leaving.email) delete home.phones[phone.id];
  });

  api.get('/invitations', ({ home }) => Object.values(home.invitations));
  api.post('/invitations', { email: 'string' }, (call) => {
    const { world, home, now, reply } = call;
    const { email } = call.body;
    if (!/^\S+@\S+$/.test(email)) throw new Refusal(422, 'invalidEmail', 'This is no e-mail address.');
    if (world.usersOf(home.details.id).some((user) => user.email === email))
      throw new Refusal(422, 'userAlreadyInHome');
    if (Object.values(home.invitations).some((open) => open.email === email))
      throw new Refusal(422, 'userAlreadyInvited');
    const sent = new Date(now).toISOString();
    const invitation: Invitation = { token: randomUUID(), email, firstSent: sent, lastSent: sent };
    home.invitations[invitation.token] = invitation;
    mail(call, invitation);
    reply.code(201);
    return invitation;
  });
  const invitationBelow = ({ home, params }: Call<unknown>) => found(home.invitations[params['token']], 'invitation');
  api.post('/invitations/:token/resend', 'any', (call) => {
    invitationBelow(call).lastSent = new Date(call.now).toISOString();
    mail(call, invitationBelow(call));
  });
  api.delete('/invitations/:token', (call) => {
    delete call.home.invitations[invitationBelow(call).token];
  });

  const phone = ({ home, params }: Call<unknown>) => found(home.phones[params['id']], 'mobile device');
  api.get('/mobileDevices', ({ home }) => Object.values(home.phones).map((each) => phoneView(home, each)));
  api.post(
    '/mobileDevices',
    { name: 'string', settings: 'record', metadata: { device: 'record' } },
    ({ world, home, user, body, reply }) => {
      // Ids are unique over all homes, not just within this one: with phones 3 and 7 anywhere the
      // next is 8, and the 0 makes the very first phone 1.
      const taken = Object.values(world.data.homes).flatMap(({ phones }) => Object.keys(phones).map(Number));
      // The body is spread first, so it cannot override the id, the owner or the location.
      const created: Phone = { ...body, id: Math.max(0, ...taken) + 1, owner: user.email, location: null };
      home.phones[created.id] = created;
      reply.code(201);
      return phoneView(home, created);
    },
  );
  api.delete('/mobileDevices/:id', (call) => {
    delete call.home.phones[phone(call).id];
  });
  api.get('/mobileDevices/:id/settings', (call) => phone(call).settings);
  api.put('/mobileDevices/:id/settings', 'record', (call) => {
    const changed = phone(call);
    // A phone that begins to take part reports where it is.
    if (call.body['geoTrackingEnabled'] && !changed.settings['geoTrackingEnabled'])
      changed.location ??= { ...WHEREABOUTS.home };
    // Merges, so settings missing from the body keep their value. It has to follow the check
    // above, which needs the old geoTrackingEnabled.
    return Object.assign(changed.settings, call.body);
  });
  api.put('/mobileDevices/:id/metadata', { device: 'record' }, (call) => {
    phone(call).metadata = call.body;
  });
}
