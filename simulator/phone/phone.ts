/*
 * Serves the simulated phone: the page that frames the application, the bridge as a script of its
 * own, and the requests that the phone makes while it runs. The framed application loads
 * host-metadata.js, which calls startWebView in the parent page and so connects the bridge before
 * the application starts. Session and position requests name the resident in the query, and the
 * world of the request supplies the data. The store and device setup routes are registered here
 * too and share one way to find the home.
 */
import type { FastifyInstance } from 'fastify';
import type { Home, User } from '../homes/model.ts';
import { WHEREABOUTS, movePhone } from '../homes/phones.ts';
import { found } from '../http/refusal.ts';
import { oneOf, schemaOf } from '../http/shape.ts';
import { USE_COPY_MEANWHILE } from '../page/configuration.ts';
import { installationMarks } from '../page/installation-marks.ts';
import { OUTSIDE_CLIENTS } from '../page/outside-clients.ts';
import type { World } from '../worlds/world.ts';
import { makeAnswers, type PhoneSession } from './answers.ts';
import { connectBridge, type PhoneOptions } from './bridge.ts';
import { makeDeviceAnswers } from './device-answers.ts';
import { deviceSetup } from './device-setup.ts';
import { phonePage } from './phone-page.ts';
import { store } from './store.ts';

/**
 * Whatever a request leaves out is filled in by optionsOf, or by the page route in the case of
 * open.
 */
interface PhoneQuery {
  os: string;
  version?: string;
  user?: string;
  open?: string;
}

const QUERY = { schema: { querystring: schemaOf({ 'os?': oneOf('ANDROID', 'IOS'), 'version?': 'string' }) } };

/**
 * The defaults replace only absent fields; an empty version from the form stays empty. The default
 * version is new enough for a single web view on both systems.
 */
const optionsOf = ({ os = 'ANDROID', version = '8.61.0', user = '' }: PhoneQuery) =>
  ({ os, version, user }) as PhoneOptions;

/** The functions of the phone's bridge as browser source: `connectPhone(page, options, watch)`. */
const BRIDGE = `
const connectPhone = (page, options, watch = () => {}) =>
  (${connectBridge})(page, options.os, (push) => (${makeAnswers})(page, options, push, (${makeDeviceAnswers})(page, options, push)), watch);
`;

/**
 * Works without a home as well: the id is then null and the flags are false. An empty list of
 * subscriptions counts as none.
 */
const sessionOf = (world: World, user: User, home: Home | undefined): PhoneSession => ({
  accessToken: world.accessToken(user),
  mobileDeviceId: Object.values(home?.phones ?? {}).find(({ owner }) => owner === user.email)?.id ?? null,
  hasHome: !!home,
  blocksNotifications: Object.values(home?.phones ?? {}).some(
    (one) => one.owner === user.email && one.blocksNotifications,
  ),
  hasSubscription: !!home?.skills['SORVO']?.length,
});

/** The phone app that the application runs in: as a page to use it, and as a script for tests. */
export function phone(app: FastifyInstance): void {
  // Without an email the first resident is meant. A former email still finds its resident, so a
  // phone page that was opened before the change keeps working; a current email takes precedence.
  const ownerOf = (world: World, email = ''): User =>
    found(
      email ? (world.user(email) ?? world.formerEmails.get(email)) : Object.values(world.data.users)[0],
      'resident',
    );

  // Connects only in a top window. Inside the phone the parent page does it, with its own watch
  // for the log; here the default watch does nothing.
  app.get<{ Querystring: PhoneQuery }>('/phone/host.js', QUERY, ({ query }, reply) =>
    reply
      .type('text/javascript')
      .send(
        `if (window.top === window) { ${BRIDGE} window.phone = connectPhone(window, ${JSON.stringify(optionsOf(query))}); }`,
      ),
  );

  // Replaces the first match only and keeps the query: /phone?os=IOS leads to /phone/?os=IOS.
  app.get('/phone', ({ url }, reply) => reply.redirect(url.replace('/phone', '/phone/')));
  app.get<{ Querystring: PhoneQuery }>('/phone/', QUERY, ({ query, world }, reply) => {
    // Only pages of the application: any other address, such as a script, would run with this page's rights.
    const open = query.open?.match(/^\/[a-z]{2}\/.*/)?.[0] ?? '/en/web-view/home';
    // An address such as /phone/host.js does not begin with two letters and a slash, so it gives
    // way to the English home page. runPhone later takes the language from that same first
    // segment.
    const options = { ...optionsOf(query), open };
    return reply.type('text/html').send(phonePage(options, Object.values(world.data.users), BRIDGE));
  });

  // The page loads this before anything else. Inside the phone it also fetches the bridge.
  app.get('/:language/host-metadata.js', ({ world }, reply) =>
    reply
      .type('text/javascript')
      .header('Cache-Control', USE_COPY_MEANWHILE)
      .send(
        `${OUTSIDE_CLIENTS} if (window.frameElement?.id === 'web-view') parent.startWebView(window); ${installationMarks(world.data)}`,
      ),
  );

  // Asked before every page load, so a home gained or lost in the meantime decides which page
  // opens. Only the first home of the resident counts.
  app.get<{ Querystring: PhoneQuery }>('/phone/session', ({ query, world }) => {
    const user = ownerOf(world, query.user);
    return sessionOf(world, user, world.home(user.homes[0] ?? ''));
  });

  app.post<{ Querystring: PhoneQuery; Body: { place: keyof typeof WHEREABOUTS; mobileDeviceId?: number } }>(
    '/phone/position',
    { schema: { body: schemaOf({ place: oneOf(...Object.keys(WHEREABOUTS)), 'mobileDeviceId?': 'integer' }) } },
    ({ query, body, world }) => {
      const user = ownerOf(world, query.user);
      const home = world.home(user.homes[0] ?? '');
      // The id that the phone remembers goes first. The location form sends none while its memory
      // has none, and then the resident's own phone in the home is used.
      const id = body.mobileDeviceId ?? sessionOf(world, user, home).mobileDeviceId;
      // The form merges this object into the phone's memory, so its key is the name under which
      // the position is stored.
      return { geolocation: movePhone(home, home?.phones[id ?? ''], body.place) };
    },
  );

  // Unlike the two routes above, the routes that use this need a home, so a resident without one
  // is refused.
  const homeOf = (world: World, email?: string) => found(world.home(ownerOf(world, email).homes[0] ?? ''), 'home');
  store(app, homeOf);
  deviceSetup(app, homeOf);
}
