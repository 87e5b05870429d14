/*
 * Serves the guided steps of one instruction: a start route and routes for the current, previous
 * and next step. The step list is rebuilt on each request from the instruction's type, device,
 * system and answers, so only position, progress and answers are stored on the instruction. All
 * four routes end in goTo, which limits the position, records it and returns the step to show. The
 * next route must merge the user's answers first, because the wording of later steps is built from
 * them.
 */
import { SYSTEMS } from '../../graphql/catalogue-data.ts';
import type { Open } from '../../homes/model.ts';
import type { Api, Call } from '../../http/api.ts';
import { Refusal } from '../../http/refusal.ts';
import type { Answers, Step } from './blocks.ts';
import { radiatorSteps, sensorSteps } from './mounting.ts';
import { bridgingSteps, heatPumpSteps, receiverSteps, wallThermostatSteps } from './wiring.ts';

/** Later steps depend on earlier answers, but their number does not. */
function stepsOf(instruction: Open): Step[] {
  const family = (instruction['device'] as { deviceType: string }).deviceType.slice(0, 2);
  // Catalogue ids are strings while the instruction holds a number, hence the conversion. An
  // instruction without a system matches no entry, and the step builders then use general wording
  // such as "thermostat".
  const system = SYSTEMS.find(({ id }) => id === String((instruction['system'] as { id: number } | null)?.id));
  const answers = (instruction['answers'] ?? {}) as Answers;
  switch (instruction['instructionType']) {
    case 'BRIDGING':
      return bridgingSteps(system);
    case 'TEMP_SENSOR':
      return sensorSteps(family === 'XU' ? 'Brisel' : 'Nymra', answers);
    case 'RADIATOR_THERMOSTAT':
      return radiatorSteps(answers);
    default:
      if (family === 'XU') return wallThermostatSteps(system, answers);
      return family === 'ZP' ? heatPumpSteps(system) : receiverSteps(family === 'KD' ? 'Dequa' : 'Relvin', system);
  }
}

/** A move beyond the last step completes the instruction, which stays at that step. */
function goTo(instruction: Open, wanted: number) {
  if (instruction['status'] !== 'READY') throw new Refusal(404, 'notFound', 'The instruction has no steps yet.');
  const steps = stepsOf(instruction);
  // With 8 steps, a wanted 8 gives index 7 and COMPLETED, while a wanted -1 gives index 0 and
  // IN_PROGRESS.
  const index = Math.min(steps.length - 1, Math.max(0, wanted));
  Object.assign(instruction, { step: index, progress: wanted < steps.length ? 'IN_PROGRESS' : 'COMPLETED' });
  const { description, subSteps } = steps[index];
  return { description, subSteps, isFirstStep: index === 0, isLastStep: index === steps.length - 1 };
}

/** Leads through the steps of an instruction, and remembers where the user is. */
export function instructionFlow(api: Api, path: string, of: (call: Call<unknown>) => Open): void {
  const position = (call: Call<unknown>) => Number(of(call)['step']);

  api.put(path, { locale: 'string' }, (call) => goTo(Object.assign(of(call), { answers: {} }), 0));
  api.post(`${path}/getCurrentStep`, { locale: 'string' }, (call) => goTo(of(call), position(call)));
  api.post(`${path}/traverseToPreviousStep`, { locale: 'string' }, (call) => goTo(of(call), position(call) - 1));
  api.post(`${path}/traverseToNextStep`, { locale: 'string', userInput: 'any' }, (call) => {
    const instruction = of(call);
    instruction['answers'] = { ...(instruction['answers'] as Answers), ...(call.body.userInput as Answers) };
    const device = call.home.devices[call.params['serial']];
    // The effect belongs to the step being left, so it has to run before goTo moves the position
    // on.
    stepsOf(instruction)[position(call)].afterwards?.(device, call.now);
    const step = goTo(instruction, position(call) + 1);
    const isWired = instruction['instructionType'] === 'DEFAULT' && instruction['progress'] === 'COMPLETED';
    if (isWired && /^(KD|LQ|HN)/.test(device.deviceType)) device.isDriverConfigured = true;
    return step;
  });
}
