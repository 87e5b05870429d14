import { InstructionFlowStep, InstructionInputWidget, UserInput } from '../data/instruction-flow-step';
import { isDevicePropertyPanelSuccessfullyConfigured } from './device-property-matcher';

/** The backend chooses the wiring by these answers. A free text is a note, and an unknown widget cannot be answered. */
const NEED_AN_ANSWER: InstructionInputWidget[] = ['ImageButtons', 'Buttons', 'DropdownList', 'CheckBox'];

/** What keeps the user from the next step, once they have seen all of this one. */
export function awaited(
  { subSteps }: InstructionFlowStep,
  userInput: UserInput,
  device: object | undefined,
): 'answer' | 'device' | undefined {
  const blocks = subSteps.flatMap(({ contents }) => contents);
  const lacksAnswer = blocks.some(
    (block) =>
      block.contentType === 'UserInput' &&
      NEED_AN_ANSWER.includes(block.widget) &&
      block.labelByValue?.length > 0 &&
      !Object.hasOwn(userInput, block.inputKey),
  );
  if (lacksAnswer) return 'answer';
  const waitsForDevice = blocks.some(
    (block) =>
      block.contentType === 'DevicePropertyPanel' &&
      block.states.some(({ type }) => type === 'success') &&
      !isDevicePropertyPanelSuccessfullyConfigured(block, device),
  );
  return waitsForDevice ? 'device' : undefined;
}

/** Stands in markdown, where an address can hold brackets of its own. */
const ADDRESS = /(https?:)?\/\/([^\s"'<>()]|\([^\s"'<>()]*\))+/g;

/**
 * By this a step is known again. The addresses of pictures do not count, also within texts: a signed one can be different
 * in every answer.
 */
export const contentOf = (step: InstructionFlowStep | undefined): string =>
  JSON.stringify([step?.description, step?.subSteps], (key, value: unknown) => {
    if (/URL$/.test(key)) return undefined;
    return typeof value === 'string' ? value.replace(ADDRESS, '') : value;
  });

/** Browsers refuse a plain picture on a secure page. */
export const secureAddress = (address: string): string => address.replace(/^(http:)?\/\//, 'https://');
