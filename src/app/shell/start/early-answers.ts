import { HttpErrorResponse, HttpInterceptorFn, HttpRequest, HttpResponse } from '@angular/common/http';
import { defer, from } from 'rxjs';

export interface EarlyAnswer {
  status: number;
  statusText: string;
  text: string;
}

declare global {
  interface Window {
    /** What the page has asked for before the application was there, by address. */
    earlyAnswers?: {
      authorization: string;
      askedAt: number;
      answers: Record<string, Promise<EarlyAnswer> | undefined>;
    };
  }
}

/** As old as rooms may get before they are refreshed. */
const LONGEST_AGE_MS = 15_000;

/** Each answer serves once, and only the user it was given to. */
function takeEarlyAnswer({ method, urlWithParams, headers }: HttpRequest<unknown>): Promise<EarlyAnswer> | undefined {
  const early = window.earlyAnswers;
  const answer = early?.answers[urlWithParams];
  if (!early || !answer || method !== 'GET') return undefined;
  early.answers[urlWithParams] = undefined;
  const age = Date.now() - early.askedAt;
  const isCurrent = age >= 0 && age < LONGEST_AGE_MS && headers.get('Authorization') === early.authorization;
  return isCurrent ? answer : undefined;
}

/** Ends as the HTTP client's own requests do: the body of a failure is read, too, because dialogs name its code. */
async function read(url: string, early: Promise<EarlyAnswer>): Promise<HttpResponse<unknown>> {
  const { text, ...answer } = await early.catch((error: unknown) => {
    throw new HttpErrorResponse({ error, status: 0, url });
  });
  const isOk = answer.status === 200;
  let body: unknown = text || null;
  try {
    if (text) body = JSON.parse(text);
  } catch (error) {
    if (isOk) throw new HttpErrorResponse({ ...answer, error: { error, text }, url });
  }
  if (!isOk) throw new HttpErrorResponse({ ...answer, error: body, url });
  return new HttpResponse({ ...answer, body, url });
}

/** The innermost interceptor: the home and its rooms have been asked for by the page itself (`index.html`). */
export const earlyAnswerInterceptor: HttpInterceptorFn = (request, next) =>
  defer(() => {
    const early = takeEarlyAnswer(request);
    return early ? from(read(request.urlWithParams, early)) : next(request);
  });
