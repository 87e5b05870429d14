import { randomUUID } from 'node:crypto';
import { FIXTURES, type FixtureName, type FixtureOptions } from '../fixtures/fixtures.ts';
import { World } from './world.ts';

const KEPT_WORLDS = 500;

/** All worlds of this simulator. Requests without a cookie of their own meet the default one. */
export class Worlds {
  private readonly byId = new Map<string, World>();
  private readonly standard = new World('default', FIXTURES.default);

  create(fixture: FixtureName, now?: number, options?: FixtureOptions): World {
    const world = new World(randomUUID(), (start) => FIXTURES[fixture](start, options), now);
    this.byId.set(world.id, world);
    if (this.byId.size > KEPT_WORLDS) this.byId.delete(this.byId.keys().next().value!);
    return world;
  }

  get(id: string | undefined): World {
    return this.byId.get(id ?? '') ?? this.standard;
  }
}
