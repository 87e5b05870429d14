/*
 * Picks a country's repair services in the wanted language, and adds the customer's position and
 * id to the addresses when a customer is given.
 */
import { Geolocation } from '../home/home';
import { RepairServicesData } from './care';
import { CountryRepairServices } from './partner';

/** Whom our own repair service is to visit. A partner's service is told nothing. */
export interface RepairCustomer {
  geolocation: Geolocation | null;
  userId?: string;
}

function addressFor(url: string, { geolocation, userId }: RepairCustomer): string {
  const query = [
    ...(geolocation ? [`latitude=${geolocation.latitude}`, `longitude=${geolocation.longitude}`] : []),
    ...(userId ? [`user=${encodeURIComponent(userId)}`] : []),
  ];
  // An address that already has a query is continued: "/buchen?a=1" becomes
  // "/buchen?a=1&latitude=52.5&longitude=13.4". With neither position nor user it stays as it is.
  return query.length ? `${url}${url.includes('?') ? '&' : '?'}${query.join('&')}` : url;
}

/** A country's repair services in one language. */
export function repairServicesIn(
  locale: string,
  { descriptions, services, supportedLanguages: [fallback] }: CountryRepairServices,
  customer?: RepairCustomer,
): RepairServicesData {
  const description = descriptions[locale] || descriptions[fallback];
  if (!services?.length) return { description };
  const addresses = services.flatMap(({ name, url }) => {
    // A service with an address in neither language is left out, so the result holds no name
    // without an address.
    const address = url[locale] || url[fallback];
    return address ? [[name, customer ? addressFor(address, customer) : address] as const] : [];
  });
  return { description, serviceUrls: Object.fromEntries(addresses) };
}
