import { currentPromotions } from '../homes/promotions.ts';
import { offersFor } from '../homes/offers.ts';
import { skillsFor } from '../homes/subscription.ts';
import type { Api } from '../http/api.ts';
import { orNull } from '../http/shape.ts';

const STORE = { packageName: 'string', platform: 'string', product: 'string' } as const;

/** The automation subscription of a home: what it includes, what is on offer, and the notices about both. */
export function skills(api: Api): void {
  api.get('/skills', ({ home, user }) => skillsFor(home, user));
  api.post('/promotions', orNull(STORE), ({ home, now }) => currentPromotions(home, now));
  api.delete('/promotions/notifications/:id', ({ home: { promotions }, params }) => {
    promotions.notifications = promotions.notifications.filter(({ id }) => id !== params['id']);
  });
  api.post('/subscriptions/offers', STORE, ({ home }) => offersFor(home));
}
