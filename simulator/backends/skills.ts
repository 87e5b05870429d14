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
  api.post('/subscriptions/offers', STORE, ({ home }) => {
    const offer = (period: string, price: number, priceWithoutDiscount = price) => ({
      productId: `example.kivo.skills.sorvo.${period}.rev${period === 'yearly' ? 6 : 5}`,
      basePlanId: period,
      price,
      priceWithoutDiscount,
      currency: 'EUR',
    });
    return {
      type: home.skills['SORVO']?.length ? 'DEFAULT' : 'FREE_TRIAL',
      monthlyOffer: offer('monthly', 3.99),
      yearlyOffer: offer('yearly', 29.99, 47.88),
    };
  });
}
