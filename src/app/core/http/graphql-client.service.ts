import { HttpClient, HttpContext } from '@angular/common/http';
import { Injectable, inject } from '@angular/core';
import { Observable, defer, of, tap } from 'rxjs';
import { environment } from '../../base/environment';
import { CREATES, READS } from './request-context';

export interface GraphqlResult<T> {
  data?: T | null;
  errors?: { message: string; [field: string]: unknown }[];
}

/** The text of an operation with the types of its answer and variables: `graphql<Systems, { brand: string }>('query …')`. */
export interface GraphqlOperation<T, Variables> {
  readonly text: string;
  readonly name?: string;
  readonly isMutation: boolean;
  /** Only carries the types. */
  readonly types?: (variables: Variables) => T;
}

export function graphql<T, Variables = Record<string, never>>(text: string): GraphqlOperation<T, Variables> {
  const [, kind, name] = /^\s*(query|mutation)\s*(\w+)?/.exec(text) ?? [];
  return { text, name, isMutation: kind === 'mutation' };
}

/** "crumbo" registers devices and always answers afresh; "zarn" is the catalogue, whose answers are kept. */
export type GraphqlClientName = keyof typeof CLIENTS;

const CLIENTS = {
  crumbo: { endpoint: environment.crumboApiEndpoint, keepsAnswers: false },
  zarn: { endpoint: environment.zarnApiEndpoint, keepsAnswers: true },
  zarnAfresh: { endpoint: environment.zarnApiEndpoint, keepsAnswers: false },
};

@Injectable({ providedIn: 'root' })
export class GraphqlClient {
  private readonly http = inject(HttpClient);
  private readonly answers = new Map<string, GraphqlResult<unknown>>();

  /** Gives errors of the operation itself as they come; only a failed request fails. */
  send<T, Variables>(
    client: GraphqlClientName,
    { text, name, isMutation }: GraphqlOperation<T, Variables>,
    variables: Variables,
  ): Observable<GraphqlResult<T>> {
    const { endpoint, keepsAnswers } = CLIENTS[client];
    const key = JSON.stringify([client, text, variables]);
    return defer(() => {
      const kept = this.answers.get(key);
      if (kept) return of(kept as GraphqlResult<T>);
      const body = { operationName: name, variables, query: text };
      return this.http
        .post<GraphqlResult<T>>(endpoint, body, { context: new HttpContext().set(isMutation ? CREATES : READS, true) })
        .pipe(
          tap((answer) => {
            if (keepsAnswers && !isMutation && !answer.errors?.length) this.answers.set(key, answer);
          }),
        );
    });
  }
}
