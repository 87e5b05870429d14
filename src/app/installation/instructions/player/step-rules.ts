import { InstructionFlowStep, InstructionInputWidget, UserInput } from '../data/instruction-flow-step';
import { isDevicePropertyPanelSuccessfullyConfigured } from './device-property-matcher';

/** The backend chooses the wiring by these answers. A free text is a note, and an unknown widget cannot be answered. */
const NEED_AN_ANSWER: InstructionInputWidget[] = ['ImageButtons', 'Buttons', 'DropdownList', 'CheckBox'];

/** The pages that lack an answer without which the next step stays closed. */
export const unansweredPages = ({ subSteps }: InstructionFlowStep, userInput: UserInput): number[] =>
  subSteps.flatMap(({ contents }, page) => {
    const lacksAnswer = contents.some(
      (block) =>
        block.contentType === 'UserInput' &&
        NEED_AN_ANSWER.includes(block.widget) &&
        block.labelByValue?.length > 0 &&
        !Object.hasOwn(userInput, block.inputKey),
    );
    return lacksAnswer ? [page] : [];
  });

/** Whether the next step stays closed until the device is ready. */
export const waitsForDevice = ({ subSteps }: InstructionFlowStep, device: object | undefined): boolean =>
  subSteps
    .flatMap(({ contents }) => contents)
    .some(
      (block) =>
        block.contentType === 'DevicePropertyPanel' &&
        block.states.some(({ type }) => type === 'success') &&
        !isDevicePropertyPanelSuccessfullyConfigured(block, device),
    );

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
