/*
 * Runs `DeviceRemovalService` against a test backend and checks how each kind of GraphQL answer is
 * turned into the small objects its callers get. One reporting spy is shared by the whole file, so
 * it is cleared before each test, or calls from an earlier test would be counted in a later one.
 */
import { TestBed } from '@angular/core/testing';
import { exchange, provideTestBackend } from '../../../../testing/backend';
import { KibanaReportingService } from '../../../base/diagnostics/kibana-reporting.service';
import { DeviceRemovalService } from './device-removal.service';

const reportAsError = vi.fn();
let service: DeviceRemovalService;

beforeEach(() => {
  reportAsError.mockClear();
  TestBed.configureTestingModule({
    providers: [provideTestBackend(), { provide: KibanaReportingService, useValue: { reportAsError } }],
  });
  service = TestBed.inject(DeviceRemovalService);
});

it.each([
  [{ __typename: 'RemoveDeviceSideEffects', sideEffects: [] }, { sideEffects: [] }],
  [{ __typename: 'DeviceNotFoundError' }, { error: 'DeviceNotFoundError' }],
  [null, { error: 'GraphQLError' }],
])('reads the side effects %j', (removeDeviceSideEffect, expected) => {
  // The last row is an answer with an empty field and no error list: it still reads as
  // `GraphQLError`, but there is nothing to report.
  const { received } = exchange(service.removeDeviceSideEffect('DX1'), { data: { removeDeviceSideEffect } });
  expect(received).toEqual(expected);
  expect(reportAsError).not.toHaveBeenCalled();
});

it('sends the serial number as a variable only, and reports the errors of an answer without data', () => {
  // The quote and brackets would end the argument if the serial were pasted into the query text.
  const serial = '") { evil }';
  const { sent, received } = exchange(service.removeDevice(serial), { errors: [{ message: 'a' }, { message: 'b' }] });
  expect(sent[2]).toMatchObject({ variables: { serial }, query: expect.not.stringContaining('evil') });
  expect(received).toEqual({ success: false, error: 'GraphQLError' });
  expect(reportAsError.mock.calls).toEqual([[' Error-0: a;  Error-1: b; ']]);
});
