/*
 * Builds the pieces of installation instructions as plain objects: a step holds pages, and a page
 * holds blocks of text, pictures, alerts or questions. The helpers only assemble data, while
 * afterwards is the one place where a finished step can act on the device.
 */
import type { Device } from '../../homes/model.ts';
import { pictureAddress } from './pictures.ts';

/**
 * The content type tells which other fields to expect; the type checker does not verify them.
 */
export interface Block {
  contentType: string;
  [field: string]: unknown;
}

export interface Step {
  description: string;
  subSteps: { contents: Block[] }[];
  /** What happens to the device when the user has done this step. */
  afterwards?: (device: Device, now: number) => void;
}

/** The answers of all steps so far. */
export type Answers = Record<string, string | undefined>;

/**
 * Each further argument becomes one page. The result has no afterwards, so a step that affects the
 * device needs it added.
 */
export const step = (description: string, ...pages: Block[][]): Step => ({
  description,
  subSteps: pages.map((contents) => ({ contents })),
});

export const text = (...lines: string[]): Block => ({ contentType: 'Text', text: lines.join('\n') });
export const picture = (name: string): Block => ({ contentType: 'Picture', pictureURL: pictureAddress(name) });
export const warning = (alert: string): Block => ({ contentType: 'Alert', type: { name: 'warn' }, alert });
export const hint = (alert: string): Block => ({ contentType: 'Alert', type: { name: 'info' }, alert });

/** The values of image buttons name their pictures. */
export const question = (
  widget: 'ImageButtons' | 'Buttons' | 'DropdownList' | 'CheckBox' | 'FreeText',
  inputKey: string,
  explanation: string | undefined,
  labels: Record<string, string>,
): Block => ({
  contentType: 'UserInput',
  inputKey,
  widget,
  explanation,
  labelByValue: Object.entries(labels).map(([value, label]) => ({ value, label })),
  ...(widget === 'ImageButtons' && {
    imageByValue: Object.keys(labels).map((value) => ({ value, imageURL: pictureAddress(value) })),
  }),
});

/**
 * A question with a single possible value, confirmed, whose label is the text beside the box.
 */
export const confirmation = (inputKey: string, label: string): Block =>
  question('CheckBox', inputKey, undefined, { confirmed: label });

/**
 * Carries both texts but not the connection state, so the reader of the block must pick one.
 */
export const connection = (name: string): Block => ({
  contentType: 'ConnectionPanel',
  notConnectedText: `Waiting for your ${name} to connect. This can take up to two minutes.`,
  connectedText: `Your ${name} is **connected**.`,
});
