import { offersFor } from '../homes/offers.ts';
import type { Api } from '../http/api.ts';
import { found } from '../http/refusal.ts';
import { orNull } from '../http/shape.ts';

const STORE = { packageName: 'string', platform: 'string', product: 'string' } as const;

/** The automation subscription of a home: what it includes, what is on offer, and the notices about both. */
export function skills(api: Api): void {
  api.get('/skills', ({ home }) => home.skills);
  api.post('/promotions', orNull(STORE), ({ home }) => home.promotions);
  api.delete('/promotions/notifications/:id', ({ home: { promotions }, params }) => {
    const { id } = found(
      promotions.notifications.find((notification) => notification['id'] === params['id']),
      'notification',
    );
    promotions.notifications = promotions.notifications.filter((notification) => notification['id'] !== id);
  });
  api.post('/subscriptions/offers', STORE, ({ home }) => offersFor(home));
}
