import type { FastifyInstance } from 'fastify';
import type { Home } from '../homes/model.ts';
import { soldPlan } from '../homes/offers.ts';
import { HOLDINGS, setSubscription } from '../homes/subscription.ts';
import { found } from '../http/refusal.ts';
import type { World } from '../worlds/world.ts';

type Query = Record<string, string | undefined>;

/** What the phone's store tells the backend about the subscription of a resident's home. */
export function store(app: FastifyInstance, homeOf: (world: World, email?: string) => Home): void {
  const post = (path: string, change: (home: Home, query: Query, now: number) => void) =>
    app.post<{ Querystring: Query }>(`/phone/${path}`, ({ query, world }) => {
      change(homeOf(world, query['user']), query, world.now());
      return {};
    });

  post('purchase', (home, query, now) => {
    setSubscription(home, { ...soldPlan(now, query), subscriber: query['user'] });
    home.promotions = { promotions: [], notifications: [] };
  });

  post('unsubscribe', (home) => {
    for (const record of home.skills['SORVO'] ?? [])
      if (record['source'] === 'SUBSCRIPTION') record['status'] = 'CANCELLED';
  });

  // The phone's page has a form for the states that no purchase leads to.
  post('subscription', (home, { holding, offerType }, now) => {
    if (holding) setSubscription(home, found(HOLDINGS[holding as keyof typeof HOLDINGS], 'holding')(now));
    home.offerType = offerType || undefined;
  });
}
