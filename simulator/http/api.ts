import type { FastifyInstance, FastifyReply, FastifyRequest } from 'fastify';
import type { Home, User } from '../homes/model.ts';
import type { World } from '../worlds/world.ts';
import { found, Refusal } from './refusal.ts';
import { schemaOf, type Shape, type Shaped } from './shape.ts';

declare module 'fastify' {
  interface FastifyRequest {
    world: World;
    caller: Caller | null;
  }
}

interface Caller {
  user: User;
  /** Only there for addresses below a home. */
  home: Home;
}

/** One request to a backend, after it has passed the door. */
export interface Call<Body = undefined> extends Caller {
  world: World;
  now: number;
  params: Record<string, string>;
  query: Record<string, string | undefined>;
  /** The two letters of the language that the caller reads. */
  language: string;
  body: Body;
  reply: FastifyReply;
}

type Handler<Body> = (call: Call<Body>) => unknown;
type Admission = (request: FastifyRequest) => Caller;

export function signedInUser({ headers, world }: FastifyRequest): User {
  const token = /^Bearer (.+)$/i.exec(headers.authorization ?? '')?.[1];
  const user = token && world.userOfToken(token);
  if (!user) throw new Refusal(401, 'unauthorized', 'The access token is missing, unknown or has expired.');
  return user;
}

/** The home of the address, which the user must live in. */
export function memberOf(request: FastifyRequest): Caller {
  const user = signedInUser(request);
  const home = found(request.world.home((request.params as { homeId: string }).homeId), 'home');
  if (!user.homes.includes(home.details.id)) throw new Refusal(403, 'forbidden', 'This is not your home.');
  return { user, home };
}

const anyUser: Admission = (request) => ({ user: signedInUser(request), home: undefined as never });

/** Declares a backend's requests below one address. A handler without a result answers 204. */
export class Api {
  private readonly app: FastifyInstance;
  private readonly base: string;
  private readonly admit: Admission;

  constructor(app: FastifyInstance, base: string, admit: Admission = anyUser) {
    this.app = app;
    this.base = base;
    this.admit = admit;
  }

  get(path: string, handler: Handler<undefined>): void {
    this.add('GET', path, undefined, handler);
  }

  delete(path: string, handler: Handler<undefined>): void {
    this.add('DELETE', path, undefined, handler);
  }

  post<const S extends Shape>(path: string, shape: S, handler: Handler<Shaped<S>>): void {
    this.add('POST', path, shape, handler);
  }

  put<const S extends Shape>(path: string, shape: S, handler: Handler<Shaped<S>>): void {
    this.add('PUT', path, shape, handler);
  }

  patch<const S extends Shape>(path: string, shape: S, handler: Handler<Shaped<S>>): void {
    this.add('PATCH', path, shape, handler);
  }

  private add<Body>(method: string, path: string, shape: Shape | undefined, handler: Handler<Body>): void {
    this.app.route({
      method,
      url: this.base + path,
      schema: shape === undefined ? {} : { body: schemaOf(shape) },
      preValidation: async (request) => {
        request.caller = this.admit(request);
      },
      handler: async (request, reply) => {
        const { world, caller, params, query, body } = request;
        const result = await handler({
          ...caller!,
          world,
          now: world.now(),
          params: params as Record<string, string>,
          query: query as Record<string, string>,
          language: (request.headers['accept-language'] ?? 'en').slice(0, 2).toLowerCase(),
          body: body as Body,
          reply,
        });
        if (result === undefined && !reply.sent) return reply.code(204).send();
        return result;
      },
    });
  }
}
