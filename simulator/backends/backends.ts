import type { FastifyInstance } from 'fastify';
import { Api, memberOf } from '../http/api.ts';
import { configuration } from '../page/configuration.ts';
import { account } from './account.ts';
import { home } from './home.ts';
import { lumoRooms } from './lumo-rooms.ts';
import { people } from './people.ts';
import { zones } from './zones.ts';

/** Every backend below the base path that the application's configuration gives it. */
export function backends(app: FastifyInstance): void {
  const base = (name: string) => configuration[`${name}Endpoint`];
  const homesBelow = (address: string) => new Api(app, `${address}/homes/:homeId`, memberOf);

  const main = `${base('plexaApi')}/v2`;
  account(new Api(app, main), new Api(app, `${base('userManagementApi')}/api`));
  const mainHome = homesBelow(main);
  home(mainHome);
  people(mainHome);
  zones(mainHome);

  const operations = homesBelow(base('wendo'));
  lumoRooms(operations);
}
