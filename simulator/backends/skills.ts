import { currentPromotions } from '../homes/promotions.ts';
import type { Api } from '../http/api.ts';
import { orNull } from '../http/shape.ts';

const STORE = { packageName: 'string', platform: 'string', product: 'string' } as const;

/** The automation subscription of a home: what it includes, what is on offer, and the notices about both. */
export function skills(api: Api): void {
  api.get('/skills', ({ home }) => home.skills);
  api.post('/promotions', orNull(STORE), ({ home, now }) => currentPromotions(home, now));
  api.delete('/promotions/notifications/:id', ({ home: { promotions }, params }) => {
    promotions.notifications = promotions.notifications.filter(({ id }) => id !== params['id']);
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
