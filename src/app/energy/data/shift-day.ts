/**
 * The day that lies some days after another, both written "YYYY-MM-DD". Empty for what is no day. It counts in UTC,
 * which changes no clocks and costs no conversion between time zones.
 */
export function shiftDay(day: string, days: number): string {
  const time = Date.parse(day) + days * 86_400_000;
  return Number.isNaN(time) ? '' : new Date(time).toISOString().slice(0, 10);
}
