import type { Open } from '../homes/model.ts';
import type { Api, Call } from '../http/api.ts';
import { found, Refusal } from '../http/refusal.ts';
import { orNull } from '../http/shape.ts';
import { SYSTEMS } from '../graphql/catalogue-data.ts';

type Kind = 'DEFAULT' | 'BRIDGING' | 'TEMP_SENSOR' | 'RADIATOR_THERMOSTAT';

const text = (words: string) => ({ contentType: 'Text', text: words });
const picture = (name: string) => ({ contentType: 'Picture', pictureURL: `assets/images/products/tavra/${name}.png` });
const step = (description: string, ...pages: object[][]) => ({
  description,
  subSteps: pages.map((contents) => ({ contents })),
});

const POWER_OFF = step('Switch off the power', [
  {
    contentType: 'Alert',
    type: { name: 'warn' },
    alert: '**Danger of electric shock.** Switch off the fuse of your heating.',
  },
  text('Check that the display of your heating is dark.'),
]);
const CONNECTION = {
  contentType: 'ConnectionPanel',
  notConnectedText: 'Waiting for the device …',
  connectedText: 'The device is connected.',
};

/** The last step of every list is the one that ends the instructions. */
const STEPS: Record<Kind, object[]> = {
  DEFAULT: [
    POWER_OFF,
    step('Look at the old thermostat', [
      picture('BZ'),
      {
        contentType: 'UserInput',
        inputKey: 'wires',
        widget: 'Buttons',
        explanation: 'How many wires lead into it?',
        labelByValue: [
          { value: '2', label: 'Two' },
          { value: '3', label: 'Three' },
        ],
      },
    ]),
    step(
      'Connect the wires',
      [text('Put the first wire into **COM** and the second one into **NO**.')],
      [text('Pull gently at each wire. It must not come loose.')],
    ),
    step('Mount the device', [picture('BZ'), text('Hang it onto its wall plate until it clicks.'), CONNECTION]),
  ],
  BRIDGING: [
    POWER_OFF,
    step('Bridge the old thermostat', [text('Take the two wires out and join them with the clamp from the box.')]),
    step('Put the cover back', [text('The old thermostat now stays on for good.')]),
  ],
  TEMP_SENSOR: [
    step('Find a place', [text('Chest height, away from windows, lamps and radiators.')]),
    step('Mount the device', [picture('BZ'), text('Use the adhesive strips or the screws from the box.'), CONNECTION]),
  ],
  RADIATOR_THERMOSTAT: [
    step('Remove the old thermostat', [picture('QNL'), text('Turn it to the highest number and unscrew it by hand.')]),
    step('Mount the new one', [
      text('Turn the ring until it is hand-tight.'),
      {
        contentType: 'DevicePropertyPanel',
        deviceProperty: 'mountingState.value',
        states: [
          {
            type: 'inProgress',
            values: ['UNMOUNTED', 'CALIBRATING'],
            text: 'The thermostat is getting to know the valve.',
          },
          { type: 'success', values: ['CALIBRATED'], text: 'Done. The thermostat fits.' },
        ],
      },
    ]),
  ],
};

/** Support is quicker here than in life, so that its answer can be seen. */
const SUPPORT_ANSWERS_AFTER_MS = 60_000;

const systemOf = (systemId: number | undefined) => SYSTEMS.find(({ id }) => id === String(systemId));

/** Writes the installation instructions of a device and leads through them. */
export function instructions(api: Api): void {
  const path = '/devices/:serial/instructions';
  const listOf = ({ home, params, now }: Call<unknown>): Open[] => {
    found(home.devices[params['serial']], 'device');
    const list = (home.instructions[params['serial']] ??= []);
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
    const others = listOf(call).filter((entry) => (entry['instructionType'] === 'BRIDGING') !== (kind === 'BRIDGING'));
    const { serialNo, deviceType } = home.devices[params['serial']];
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

  const goTo = (call: Call<unknown>, change: (step: number) => number) => {
    const instruction = of(call);
    const steps = STEPS[instruction['instructionType'] as Kind];
    const index = Math.min(steps.length - 1, Math.max(0, change(Number(instruction['step']))));
    Object.assign(instruction, { step: index, progress: 'IN_PROGRESS' });
    return { ...steps[index], isFirstStep: index === 0, isLastStep: index === steps.length - 1 };
  };
  const flow = `${path}/:id/flow`;
  const locale = { locale: 'string' } as const;
  api.put(flow, locale, (call) => goTo(call, () => 0));
  api.post(`${flow}/getCurrentStep`, locale, (call) => goTo(call, (step) => step));
  api.post(`${flow}/traverseToNextStep`, locale, (call) => goTo(call, (step) => step + 1));
  api.post(`${flow}/traverseToPreviousStep`, locale, (call) => goTo(call, (step) => step - 1));
}
