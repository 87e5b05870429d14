/*
 * Table tests for the rules that pick the states of a device panel, find unanswered pages, hold a
 * step back for the device, recognise a step again and load pictures over https. Each row holds
 * the input and the expected result.
 */
import { Block, InstructionInputWidget, InstructionStepContent } from '../data/instruction-flow-step';
import { activeStates } from './device-property-matcher';
import { contentOf, secureAddress, unansweredPages, waitsForDevice } from './step-rules';

/**
 * '1' stands in both states and 'null' only in the first, so the rows can tell a null value from a
 * value that matches twice.
 */
const panel: Block<'DevicePropertyPanel'> = {
  contentType: 'DevicePropertyPanel',
  deviceProperty: 'valve.state',
  states: [
    { type: 'inProgress', values: ['MOVING', 'null', '1'], text: 'wait' },
    { type: 'success', values: ['true', '1'], text: 'done' },
  ],
};
const question = (widget: InstructionInputWidget): InstructionStepContent => ({
  contentType: 'UserInput',
  inputKey: 'wires',
  widget,
  labelByValue: [{ value: '2', label: 'Two' }],
});

// No device at all counts like a null property, while a device without a valve matches nothing.
// Values are compared as text: true finds 'true'.
it.each([
  [undefined, ['wait']],
  [{}, []],
  [{ valve: null }, []],
  [{ valve: { state: null } }, ['wait']],
  [{ valve: { state: true } }, ['done']],
  [{ valve: { state: 1 } }, ['wait', 'done']],
])('a property panel shows for the device %j the states %j', (device, texts) => {
  expect(activeStates(panel, device).map(({ text }) => text)).toEqual(texts);
});

// An answer under another key leaves the question open. Free text needs none, and a panel without
// a success state never holds the step back.
it.each([
  ['open choices', question('DropdownList'), {}, [0, 2], false],
  ['unticked boxes', question('CheckBox'), { other: '2' }, [0, 2], false],
  ['answered choices', question('Buttons'), { wires: '2' }, [], false],
  ['empty notes', question('FreeText'), {}, [], false],
  ['a device that is not ready', panel, {}, [], true],
  ['a panel that only informs', { ...panel, states: [panel.states[0]] }, {}, [], false],
])('a step with %s on its first and last page', (_, block, answers, unanswered, waits) => {
  // The empty page in the middle shows that page indexes are kept: the result is [0, 2], not [0,
  // 1].
  const step = { description: '', subSteps: [{ contents: [block] }, { contents: [] }, { contents: [block] }] };
  expect(unansweredPages(step, answers)).toEqual(unanswered);
  expect(waitsForDevice(step, { valve: { state: 'MOVING' } })).toBe(waits);
});

// Only the signature differs in the first two rows. The brackets in 1(b).png check that the
// address is matched to its end.
it.each([
  ['![A](https://a.example/1.png?sig=1)', '![A](https://a.example/1.png?sig=2)', true],
  ['<img src="//a.example/1(b).png?sig=1"> red', '<img src="//a.example/1(b).png?sig=2"> red', true],
  ['![A](https://a.example/1.png) red', '![A](https://a.example/1.png) blue', false],
])('%s and %s belong to one step: %s', (first, second, expected) => {
  const [one, other] = [first, second].map((text) =>
    contentOf({ description: 'Wires', subSteps: [{ contents: [{ contentType: 'Text', text }] }] }),
  );
  expect(one === other).toBe(expected);
});

// Only the start of an address is changed, not a later double slash or an address in the query.
it.each([
  ['http://a.example/b', 'https://a.example/b'],
  ['//a.example/b', 'https://a.example/b'],
  ['https://a.example//b', 'https://a.example//b'],
  ['/b?from=http://a', '/b?from=http://a'],
])('the picture %s is loaded from %s', (address, expected) => expect(secureAddress(address)).toBe(expected));
