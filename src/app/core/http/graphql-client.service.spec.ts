import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideTestBackend } from '../../../testing/backend';
import { GraphqlClient, GraphqlClientName, graphql } from './graphql-client.service';

const text = 'query Systems($brand: String!) { systems(brand: $brand) { id } }';
const operation = graphql<{ systems: { id: number }[] }, { brand: string }>(text);

it.each<[GraphqlClientName, number]>([
  ['crumbo', 2],
  ['zarn', 1],
])('asks %s %i times for two equal questions', (client, times) => {
  TestBed.configureTestingModule({ providers: provideTestBackend() });
  const backend = TestBed.inject(HttpTestingController);
  const answers = vi.fn();
  const ask = (brand: string, answer: object): number => {
    TestBed.inject(GraphqlClient).send(client, operation, { brand }).subscribe(answers);
    const requests = backend.match(`/api/${client}/graphql`);
    for (const request of requests) {
      expect(request.request.body).toEqual({ operationName: 'Systems', variables: { brand }, query: text });
      request.flush(answer);
    }
    return requests.length;
  };
  const data = { data: { systems: [{ id: 1 }] } };
  expect(ask('a', data) + ask('a', data)).toBe(times);
  expect(answers.mock.calls).toEqual([[data], [data]]);
  // Neither another question nor a failed one is answered from memory.
  const errors = { errors: [{ message: 'busy' }] };
  expect([ask('b', errors), ask('b', data)]).toEqual([1, 1]);
});
