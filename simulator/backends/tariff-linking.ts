/*
 * Links an account to a supplier's customer number in two steps, and a home to that link in a
 * third. Starting checks the number and mails a letter with a token; completing reads the token
 * back, repeats the checks and stores the number in the user's ownsTariff. Linking the home then
 * switches on its tariff features, and removing the link undoes both. Refusals of the first two
 * steps carry an error code and a masked e-mail address.
 */
import { DAY } from '../homes/local-time.ts';
import type { Home } from '../homes/model.ts';
import { readToken, tariffMail } from '../homes/tariff-mail.ts';
import type { Api, Call } from '../http/api.ts';
import { Refusal, notFound } from '../http/refusal.ts';
import { oneOf } from '../http/shape.ts';

/** The supplier knows every number of six to ten digits. */
const CUSTOMER_NUMBER = /^\d{6,10}$/;
const SUPPLIED_ADDRESS = {
  addressLine1: 'Uferweg 8',
  addressLine2: null,
  zipCode: '20095',
  city: 'Hamburg',
  country: 'DEU',
};
/**
 * isAccountOwner is left out, because ownership follows the account and not the linked home.
 */
const OF_THE_HOME = [
  'isAccountLinkedToHome',
  'canAccessEnergyReadings',
  'canAccessEnergyPrices',
  'canAccessPushNotificationSettings',
];

/**
 * Keeps the first letter and the domain, so that "anna@" becomes "a•••@".
 */
const masked = (email: string) => email.replace(/^(.).*@/, '$1•••@');
const homeOf = ({ world, user }: Call<unknown>): Home | undefined => world.home(user.homes[0] ?? '');
/**
 * The account's own number decides first; without one, the flag of its first home does.
 */
const isOwner = (call: Call<unknown>) => !!(call.user.ownsTariff ?? homeOf(call)?.tariff['isAccountOwner']);
const isTaken = ({ world }: Call<unknown>, customerNumber: string) =>
  Object.values(world.data.users).some(({ ownsTariff }) => ownsTariff === customerNumber);

function refuse({ reply, user }: Call<unknown>, error: string, concerned = user) {
  reply.code(422);
  return { error, obfuscatedKivoUserEmail: masked(concerned.email) };
}

/** The link between an account and the supplier's customer. Its letters can be read at /simulator/mail. */
export function tariffLinking(api: Api): void {
  api.post(
    '/start-linking',
    {
      kelbrixCustomerReference: 'string',
      locale: oneOf('de', 'en', 'es', 'fr', 'it', 'nl'),
      deepLinkAppContext: oneOf('onboarding', 'settings'),
    },
    (call) => {
      const { world, user, body, now } = call;
      // Trimmed before the test, so spaces around a pasted number do no harm.
      const customerNumber = body.kelbrixCustomerReference.trim();
      if (!CUSTOMER_NUMBER.test(customerNumber)) return refuse(call, 'CUSTOMER_NOT_FOUND');
      if (isOwner(call)) return refuse(call, 'KIVO_ACCOUNT_ALREADY_LINKED');
      if (isTaken(call, customerNumber)) return refuse(call, 'KELBRIX_ACCOUNT_ALREADY_LINKED');
      world.data.mails.push(tariffMail({ user, customerNumber, at: now }, body.deepLinkAppContext, body.locale));
      return { obfuscatedCustomerEmail: masked(user.email) };
    },
  );

  api.post('/complete-linking', { verificationToken: 'string' }, (call) => {
    const { world, user, body, now } = call;
    const token = readToken(body.verificationToken);
    const asker = Object.values(world.data.users).find(({ id }) => id === token?.userId);
    if (!token || !asker) return refuse(call, 'TOKEN_UNREADABLE');
    // A token exactly one day old still passes.
    if (now - token.at > DAY) return refuse(call, 'TOKEN_EXPIRED');
    // Names the account that asked for the letter, not the one signed in, so that the reader can
    // tell which to use.
    if (asker !== user) return refuse(call, 'TOKEN_ACCOUNT_MISMATCH', asker);
    // Checked again, since another letter may have been completed after this one was sent.
    if (isOwner(call)) return refuse(call, 'KIVO_ACCOUNT_ALREADY_LINKED');
    if (isTaken(call, token.customerNumber)) return refuse(call, 'KELBRIX_ACCOUNT_ALREADY_LINKED');
    user.ownsTariff = token.customerNumber;
    return { homeAddress: homeOf(call)?.details['address'] ?? SUPPLIED_ADDRESS };
  });

  api.patch('/link', { homeId: 'integer' }, (call) => {
    const home = homeOf(call);
    if (!isOwner(call)) throw notFound('link');
    // An account without a home ends here too, as undefined equals no homeId.
    if (home?.details.id !== call.body.homeId) throw new Refusal(403, 'forbidden', 'This is not your home.');
    for (const feature of OF_THE_HOME) home.tariff[feature] = true;
  });

  api.delete('/link', (call) => {
    if (!isOwner(call)) throw notFound('link');
    delete call.user.ownsTariff;
    const tariff = homeOf(call)?.tariff ?? {};
    // Covers isAccountOwner where the home has it, or isOwner would still find an owner after the
    // number is gone.
    for (const feature of Object.keys(tariff)) tariff[feature] = false;
  });
}
