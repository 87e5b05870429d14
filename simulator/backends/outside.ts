import type { FastifyInstance } from 'fastify';
import { escapeHtml, page } from '../http/page.ts';
import { maps } from '../maps/maps.ts';

/**
 * Sends what the application would tell an analytics service to this server, which writes it down. Like the real tag it
 * also sends events of its own, with the page's address: at its start and whenever that changes.
 */
const ANALYTICS_TAG = `
(function () {
  var layer = (window.dataLayer = window.dataLayer || []);
  var send = function (entry) {
    navigator.sendBeacon('/analytics/collect', JSON.stringify(Array.from(entry)));
    return 0;
  };
  layer.forEach(send);
  layer.push = function (entry) {
    Array.prototype.push.call(layer, entry);
    return send(entry);
  };

  var address;
  var tellAddress = function () {
    if (address === location.href) return;
    send(['event', address ? 'page_view' : 'session_start', { page_location: location.href, page_referrer: address }]);
    address = location.href;
  };
  tellAddress();
  addEventListener('popstate', tellAddress);
  ['pushState', 'replaceState'].forEach(function (name) {
    var change = history[name];
    history[name] = function () {
      change.apply(history, arguments);
      tellAddress();
    };
  });
})();
`;

const MAIL_STYLES = `
  body { padding: 32px 16px; }
  main { max-width: 560px; margin: auto; }
  h1 { font: var(--kvd-text-title-1); letter-spacing: -0.03em; margin-bottom: 24px; }
  a {
    display: block; padding: 16px 20px; margin-bottom: var(--kvd-gap-tiles); color: inherit; text-decoration: none;
    background: var(--color-background-secondary-lvl-0); border-radius: var(--kvd-radius-m);
  }
  b { font: var(--kvd-text-headline); display: block; }
  span, p { color: var(--color-text-secondary); }
`;

/** The services of others: logging, analytics, in-app messages. The letters that the backends send end here too. */
export function outsideServices(app: FastifyInstance): void {
  app.post('/log/event', () => ({}));

  app.get('/analytics/tag.js', (_request, reply) => reply.type('text/javascript').send(ANALYTICS_TAG));
  app.post('/analytics/collect', (_request, reply) => reply.code(204).send());

  // Monitoring and support chat, told by their stand-ins in the page.
  app.post('/outside/:service', (_request, reply) => reply.code(204).send());

  maps(app);

  const messages = '/messaging/api';
  app.get(`${messages}/inApp/web/getMessages`, ({ world }) => ({ inAppMessages: world.data.inAppMessages }));
  app.post<{ Body: { messageId?: string } | null }>(`${messages}/events/inAppConsume`, ({ world, body }) => {
    world.data.inAppMessages = world.data.inAppMessages.filter(({ messageId }) => messageId !== body?.messageId);
    return { code: 'Success' };
  });
  for (const event of ['trackInAppOpen', 'trackInAppClose', 'trackInAppClick'])
    app.post(`${messages}/events/${event}`, () => ({ code: 'Success' }));
  app.post(`${messages}/users/updateSubscriptions`, () => ({ code: 'Success' }));

  app.get('/simulator/mail', ({ world }, reply) => {
    const letters = world.data.mails
      .toReversed()
      .map(
        ({ to, subject, link }) =>
          `<a href="${escapeHtml(link)}"><b>${escapeHtml(subject)}</b><span>To ${escapeHtml(to)}</span></a>`,
      );
    const content = letters.join('') || '<p>Nobody has been sent a letter yet.</p>';
    return reply.type('text/html').send(page('Mail', MAIL_STYLES, `<main><h1>Mail</h1>${content}</main>`));
  });
}
