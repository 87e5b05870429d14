/** How a failed request of the tariff backend is written into the store. */
export function tariffErrorText(error: unknown): string {
  const { status, message } = (error ?? {}) as { status?: number; message?: string };
  return `Tariff API; status: ${status}. error: ${message}`;
}
