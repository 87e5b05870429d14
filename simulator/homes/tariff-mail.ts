import { iso } from './local-time.ts';
import type { User, WorldData } from './model.ts';

interface Asked {
  user: User;
  customerNumber: string;
  at: number;
}

/** The link's token says who asked, when, and for which customer number. */
export function readToken(token: string): { userId: string; customerNumber: string; at: number } | undefined {
  const [, at, customerNumber, userId] = /^([a-z\d]+)\.(\d+)\.(.+)$/.exec(token) ?? [];
  return userId ? { userId, customerNumber, at: parseInt(at, 36) } : undefined;
}

/** The letter that asks the supplier's customer to confirm the link. */
export const tariffMail = (
  { user, customerNumber, at }: Asked,
  context = 'settings',
  locale = user.locale,
): WorldData['mails'][number] => ({
  to: user.email,
  subject: `Confirm your customer number ${customerNumber}`,
  link: `/${locale}/tariff/${context}/verify?token=${at.toString(36)}.${customerNumber}.${user.id}`,
  sent: iso(at),
});
