/*
 * Builds the steps for devices that are mounted without wiring: a sensor on a wall and a
 * thermostat on a radiator valve. An answer given in the first step picks the text of the second,
 * while the number of steps stays at two and three. The lists are plain data except for one
 * callback, which the flow runs with the device when the user moves on.
 */
import { mountOnValve } from '../../homes/calibration.ts';
import { type Answers, type Step, connection, hint, picture, question, step, text } from './blocks.ts';

/**
 * Anything but 'screws', including no answer yet, gives the text for adhesive pads.
 */
export const sensorSteps = (name: string, answers: Answers): Step[] => [
  step('Find a good place', [
    picture('place'),
    text('Choose an inner wall, at chest height and at least one metre from windows, doors and radiators.'),
    question('Buttons', 'fixing', 'How do you want to fix it?', { pads: 'Adhesive pads', screws: 'Screws' }),
  ]),
  step(`Mount the ${name}`, [
    picture('wall-plate'),
    text(
      answers['fixing'] === 'screws'
        ? '1. Check that no cable or pipe runs there, drill two 6 mm holes and screw the back plate on.'
        : '1. Clean the wall, stick the pads to the back plate and press it on for 30 seconds.',
      `2. Press the ${name} onto the plate until it clicks.`,
    ),
    connection(name),
  ]),
];

/**
 * An unanswered valve question is treated as a threaded valve. The callback mountOnValve hangs on
 * the second step, so it has run by the time the third is returned, whose panel follows the
 * mountingState of the device.
 */
export const radiatorSteps = (answers: Answers): Step[] => [
  step(
    'Remove the old thermostat',
    [
      picture('remove-head'),
      text('1. Turn the old thermostat to its highest number.', '2. Undo its ring or screw and pull it off.'),
      hint('No water comes out: the valve stays on the radiator.'),
    ],
    [
      question('ImageButtons', 'valve', 'What does your valve look like?', {
        'valve-thread': 'With a thread',
        'valve-smooth': 'Smooth, with a groove',
      }),
    ],
  ),
  {
    ...step('Mount the Quonel', [
      picture('mount-head'),
      text(
        answers['valve'] === 'valve-smooth'
          ? '1. Push the **clamp adapter** from the box onto the valve and tighten its screw.'
          : '1. Your valve needs **no adapter**. Wipe its thread clean.',
        '2. Hold the Quonel straight against it and tighten the ring by hand, without tools.',
      ),
    ]),
    afterwards: mountOnValve,
  },
  step('Let it calibrate', [
    text('The Quonel now opens and closes the valve once. You will hear its motor.'),
    connection('Quonel'),
    {
      contentType: 'DevicePropertyPanel',
      deviceProperty: 'mountingState.value',
      states: [
        { type: 'inProgress', values: ['UNMOUNTED', 'CALIBRATING'], text: 'Calibrating. Do not touch the Quonel.' },
        { type: 'success', values: ['CALIBRATED'], text: 'Your Quonel is **calibrated**.' },
      ],
    },
  ]),
];
