/*
 * Connects one GraphQL schema to one POST route. The schema and the body check are prepared once,
 * when the route is registered, so an unreadable or invalid schema file stops the start and not a
 * later request.
 */
import { readFileSync } from 'node:fs';
import type { FastifyInstance, FastifyRequest } from 'fastify';
import { buildSchema, graphql } from 'graphql';
import { schemaOf } from '../http/shape.ts';

/** Answers GraphQL documents by a schema file beside this one. Union members carry their `__typename`. */
export function graphqlEndpoint(
  app: FastifyInstance,
  url: string,
  schemaFile: string,
  rootValue: (request: FastifyRequest) => object,
): void {
  const schema = buildSchema(readFileSync(new URL(schemaFile, import.meta.url), 'utf8'));
  const body = schemaOf({ query: 'string', 'operationName?': 'any', 'variables?': 'any' });

  app.post<{ Body: { query: string; operationName?: string | null; variables?: Record<string, unknown> | null } }>(
    url,
    { schema: { body } },
    (request) => {
      const { query, operationName, variables } = request.body;
      // The root object is built anew for each request, so its functions can hold that request's
      // user and world. Errors thrown by those functions come back in the result's "errors" list.
      return graphql({
        schema,
        source: query,
        rootValue: rootValue(request),
        variableValues: variables,
        operationName: operationName ?? undefined,
      });
    },
  );
}
