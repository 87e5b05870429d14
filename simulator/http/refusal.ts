/** What a backend answers instead of doing what it was asked. */
export class Refusal extends Error {
  readonly status: number;
  readonly body: unknown;

  constructor(status: number, code: string, title = code) {
    super(title);
    this.status = status;
    this.body = { errors: [{ code, title }] };
  }
}

export const notFound = (what: string) => new Refusal(404, 'notFound', `There is no such ${what}.`);

/** The value, or the answer 404 when there is none. */
export function found<T>(value: T | undefined | null, what: string): T {
  if (value === undefined || value === null) throw notFound(what);
  return value;
}
