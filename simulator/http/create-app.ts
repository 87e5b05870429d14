import { setTimeout as pause } from 'node:timers/promises';
import fastifyCookie from '@fastify/cookie';
import fastifyFormbody from '@fastify/formbody';
import fastify, { type FastifyError, type FastifyInstance, type FastifyRequest } from 'fastify';
import type { RecordedRequest } from '../worlds/world.ts';
import type { Worlds } from '../worlds/worlds.ts';
import { Refusal } from './refusal.ts';

const OWN_PATHS = /^\/(simulator|phone)\b/;
const PAGE_FILES = /^\/(..\/|$)/;

/** A server whose requests each know their world, are written down there, and get the answers laid out for them. */
export function createApp(worlds: Worlds): FastifyInstance {
  const app = fastify({
    trustProxy: true,
    // Photos of a remote control.
    bodyLimit: 20 * 1024 * 1024,
    routerOptions: { maxParamLength: 2000 },
    ajv: { customOptions: { removeAdditional: false, coerceTypes: false, useDefaults: false } },
  });
  app.register(fastifyCookie);
  app.register(fastifyFormbody);
  acceptBodies(app);
  app.decorateRequest('world');
  app.decorateRequest('caller', null);

  const records = new WeakMap<FastifyRequest, RecordedRequest>();

  app.addHook('onRequest', async (request) => {
    request.world = worlds.get(request.cookies['world']);
  });

  app.addHook('preValidation', async (request, reply) => {
    const { method, world, query, headers, body } = request;
    const path = request.url.split('?')[0];
    if (OWN_PATHS.test(path)) return;
    if (!PAGE_FILES.test(path)) {
      const at = new Date(world.now()).toISOString();
      const record = { at, method, path, query, headers, body: body ?? null, status: null };
      records.set(request, record);
      world.record(record);
    }
    const answer = world.answers.take(method, path);
    if (!answer) return;
    if (answer.delayMs) await pause(answer.delayMs);
    if (answer.drop) {
      reply.hijack();
      // A request whose body has been read is over, and destroying it would leave its connection open.
      request.raw.socket.destroy();
    } else if (answer.status !== undefined || answer.body !== undefined) {
      await reply.code(answer.status ?? 200).send(answer.body ?? {});
    }
  });

  app.addHook('onResponse', async (request, reply) => {
    const record = records.get(request);
    if (record) record.status = reply.statusCode;
  });

  app.setErrorHandler((error: FastifyError, request, reply) => {
    if (error instanceof Refusal) return reply.code(error.status).send(error.body);
    // What the framework calls a bad request, the backends call malformed.
    const status = error.statusCode === 400 ? 422 : (error.statusCode ?? 500);
    if (status >= 500) console.error(`${request.method} ${request.url}`, error);
    return reply.code(status).send({ errors: [{ code: error.code ?? 'failure', title: error.message }] });
  });
  return app;
}

/** Clients also send empty bodies, JSON without saying so, and pictures, which nobody here looks at. */
function acceptBodies(app: FastifyInstance): void {
  app.removeContentTypeParser(['application/json', 'text/plain']);
  app.addContentTypeParser(/^(multipart|image)\//, { parseAs: 'buffer' }, (_request, _body, done) => done(null, null));
  app.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => {
    if (body === '') return done(null, null);
    try {
      done(null, JSON.parse(body as string));
    } catch {
      done(new Refusal(422, 'malformed', 'The body is no JSON.'));
    }
  });
}
