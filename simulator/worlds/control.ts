import type { FastifyInstance } from 'fastify';
import { FIXTURES, type FixtureName } from '../fixtures/fixtures.ts';
import { Refusal } from '../http/refusal.ts';
import { either, oneOf, orNull, schemaOf } from '../http/shape.ts';
import { mergePatch } from './merge-patch.ts';
import type { ScriptedAnswer } from './scripted-answers.ts';
import type { Worlds } from './worlds.ts';

const FIXTURE_NAMES = Object.keys(FIXTURES);

const body = (shape: Parameters<typeof schemaOf>[0]) => ({ schema: { body: schemaOf(shape) } });

function instant(text: string): number {
  const time = Date.parse(text);
  if (Number.isNaN(time)) throw new Refusal(422, 'invalidTime', `"${text}" is no point in time.`);
  return time;
}

/** What tests use to make a world, look into it, script its answers and move its clock. */
export function control(app: FastifyInstance, worlds: Worlds): void {
  app.post<{ Body: { fixture?: FixtureName; now?: string; rooms?: number } | null }>(
    '/simulator/worlds',
    body(orNull({ 'fixture?': oneOf(...FIXTURE_NAMES), 'now?': 'string', 'rooms?': 'integer' })),
    (request, reply) => {
      const { fixture = 'classic', now, rooms } = request.body ?? {};
      const world = worlds.create(fixture, now === undefined ? undefined : instant(now), { rooms });
      const users = Object.values(world.data.users).map((user) => ({
        name: user.name,
        email: user.email,
        token: world.storedToken(user),
      }));
      reply.setCookie('world', world.id, { path: '/', sameSite: 'lax' });
      return { world: world.id, users };
    },
  );

  app.get('/simulator/world', ({ world }) => {
    world.settle();
    return { now: new Date(world.now()).toISOString(), ...world.data };
  });

  app.patch('/simulator/world', body('record'), ({ world, body }) => {
    world.settle();
    mergePatch(world.data, body as object);
    return { now: new Date(world.now()).toISOString(), ...world.data };
  });

  app.post<{ Body: ScriptedAnswer }>(
    '/simulator/answers',
    body({
      'method?': 'string',
      path: 'string',
      'status?': 'integer',
      'body?': 'any',
      'delayMs?': 'number',
      'drop?': 'boolean',
      'times?': 'integer',
    }),
    ({ world, body }) => {
      world.answers.add(body);
      return {};
    },
  );

  app.get('/simulator/requests', ({ world }) => world.requests);
  app.delete('/simulator/requests', ({ world }) => {
    world.requests = [];
    return {};
  });

  app.post<{ Body: { now?: string; advanceMs?: number; stopped?: boolean } }>(
    '/simulator/clock',
    body(either({ now: 'string' }, either({ advanceMs: 'number' }, { stopped: 'boolean' }))),
    ({ world, body: { now, advanceMs = 0, stopped } }) => {
      world.setNow(now === undefined ? world.now() + advanceMs : instant(now));
      if (stopped !== undefined) world.stopClock(stopped);
      return { now: new Date(world.now()).toISOString() };
    },
  );
}
