/*
 * Keeps the installation instructions of each device in home.instructions, under its serial
 * number, and adds the step routes on top. Every route reaches the list through listOf, which
 * checks that the device exists and applies any support answer that is due. Writing goes through
 * write, which puts a fresh instruction in place of the one it supersedes.
 */
import type { Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { orNull } from '../http/shape.ts';
import { SYSTEMS } from '../graphql/catalogue-data.ts';
import { instructionFlow } from './instruction-steps/flow.ts';

type Kind = 'DEFAULT' | 'BRIDGING' | 'TEMP_SENSOR' | 'RADIATOR_THERMOSTAT';

/** Support is quicker here than in life, so that its answer can be seen. */
const SUPPORT_ANSWERS_AFTER_MS = 60_000;

const systemOf = (systemId: number | undefined) => SYSTEMS.find(({ id }) => id === String(systemId));

/** Writes the installation instructions of a device and takes its support requests. */
export function instructions(api: Api): void {
  const path = '/devices/:serial/instructions';
  const listOf = ({ home, params, now }: Call<unknown>): Open[] => {
    found(home.devices[params['serial']], 'device');
    // The empty list is stored at once, so "no instructions" shows as length 0 and not as a
    // missing entry.
    const list = (home.instructions[params['serial']] ??= []);
    // There is no timer: a due answer takes effect when the list is next read. A ticket sent at
    // 5,000 ms is answered from 65,000 ms on. Without a ticket the number is NaN, and the
    // comparison is false.
    for (const instruction of list)
      if (Number(instruction['supportAnswersAt']) <= now)
        Object.assign(instruction, { status: 'READY', state: 'YF_RESOLVED' });
    return list;
  };
  const of = (call: Call<unknown>) =>
    found(
      listOf(call).find(({ id }) => id === call.params['id']),
      'instruction',
    );

  /** A device has one main instruction and one for bridging what it replaces. */
  const write = (call: Call<unknown>, kind: Kind, systemId?: number, boilerId?: number | null) => {
    const { home, params } = call;
    // Keeps just the entry of the other group. A new TEMP_SENSOR instruction thus replaces a
    // DEFAULT one but leaves BRIDGING alone.
    const others = listOf(call).filter((entry) => (entry['instructionType'] === 'BRIDGING') !== (kind === 'BRIDGING'));
    const { serialNo, deviceType } = home.devices[params['serial']];
    // The id is built from serial number, kind and system, with 0 for no system: "-default-12" or
    // "-temp_sensor-0" after the serial number. Writing the same instruction again keeps its id
    // but starts without answers, at step 0.
    const instruction: Open = {
      id: `${serialNo}-${kind.toLowerCase()}-${systemId ?? 0}`,
      instructionType: kind,
      status: systemOf(systemId)?.lacksInstructions ? 'NOT_READY' : 'READY',
      state:
        kind === 'DEFAULT' && systemOf(systemId)?.compatibility === 'COMPATIBLE_WITH_YELLOW_FLAG' ? 'YF_PRESENT' : 'OK',
      progress: 'NOT_STARTED',
      system: systemId === undefined ? null : { id: systemId },
      ...(boilerId ? { boiler: { id: boilerId } } : {}),
      device: { serialNo, deviceType },
      step: 0,
    };
    home.instructions[serialNo] = [...others, instruction];
    return instruction;
  };

  api.get(path, listOf);
  api.delete(path, (call) => {
    if (listOf(call).length === 0) throw new Refusal(404, 'notFound', 'The device has no instructions.');
    delete call.home.instructions[call.params['serial']];
  });
  api.put(path, { systemId: 'integer', 'boilerId?': orNull('integer') }, (call) =>
    write(call, 'DEFAULT', call.body.systemId, call.body.boilerId),
  );
  api.put(`${path}/bridging`, { systemId: 'integer' }, (call) => write(call, 'BRIDGING', call.body.systemId));
  api.put(`${path}/temperaturesensor`, 'any', (call) => write(call, 'TEMP_SENSOR'));
  api.put(`${path}/radiatorThermostat`, 'any', (call) => write(call, 'RADIATOR_THERMOSTAT'));
  for (const ticket of ['compatibilityReviewTicket', 'instructionsRequestTicket'])
    api.post(`${path}/:id/${ticket}`, 'any', (call) => {
      of(call)['supportAnswersAt'] = call.now + SUPPORT_ANSWERS_AFTER_MS;
    });

  instructionFlow(api, `${path}/:id/flow`, of);
}
