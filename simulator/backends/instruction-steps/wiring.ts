/*
 * Builds the steps for work on the wires of a heating system: wall thermostat, receiver, heat pump
 * connection and bridging. Shared steps and blocks are constants, and each exported function
 * arranges them around its own texts. The order carries the safety rules: the power goes off
 * before a cover is opened, and the voltage test belongs to the step that opens it. Answers and
 * the catalogue entry change the content of steps but not their number, which the flow relies on
 * when it keeps only a position.
 */
import type { CatalogueEntry } from '../../graphql/catalogue-data.ts';
import {
  type Answers,
  type Step,
  confirmation,
  connection,
  hint,
  picture,
  question,
  step,
  text,
  warning,
} from './blocks.ts';

const PREPARE = step('Before you start', [
  text(
    'This takes about 30 minutes. You need:',
    '',
    '- an insulated screwdriver',
    '- a two-pole voltage tester',
    '- the labels and screws from the box',
  ),
  hint(
    'If your wiring looks different from the pictures, stop and ask a [qualified installer](https://www.kivo.example/professional-manuals).',
  ),
]);

/**
 * Every list here has this step ahead of the one that opens a cover.
 */
const POWER_OFF = step('Switch off the power', [
  warning(
    '**Danger of electric shock.** The wires of a heating system can carry 230 V, even at a thermostat with batteries.',
  ),
  picture('power-off'),
  text('1. Switch off the circuit breaker of your heating system.', '2. Make sure that nobody switches it back on.'),
  confirmation('powerOff', 'The circuit breaker is off.'),
]);

/**
 * These are blocks, not a step of their own: they go into the step that exposes the terminals,
 * since only then can the user test them.
 */
const TEST_VOLTAGE = [
  picture('test-voltage'),
  text('Before you touch a wire, test each terminal against every other one. The tester must show **0 V** every time.'),
  warning('If it shows a voltage, **stop**: another circuit breaker feeds these wires.'),
  confirmation('noVoltage', 'The tester shows 0 V at all terminals.'),
];

/**
 * Used wherever a new device has been connected. Bridging has a shorter check of its own, because
 * it joins just two wires in a connector.
 */
const PULL_TEST = [
  text(
    'Tighten the screws, then pull gently at each wire.',
    '',
    '- No wire may come loose.',
    '- No bare copper may show outside a terminal.',
  ),
  confirmation('wiresHold', 'All wires hold.'),
];

/**
 * The note is optional, and no step in these lists changes with it.
 */
const NOTES = question('FreeText', 'notes', 'Optional: note the colours, in case you ever refit the old device.', {
  notes: 'For example: A brown, B grey',
});

/**
 * Writes the rows as a Markdown table with the terminal in bold: ['A', 'COM'] becomes "| A |
 * **COM** |" below the two header lines.
 */
const table = (...rows: [wire: string, terminal: string][]) =>
  text('| Wire | Terminal |', '| --- | --- |', ...rows.map(([wire, terminal]) => `| ${wire} | **${terminal}** |`));

/**
 * Closes the lists that install a device; the name is that of the new device, whose connection the
 * step shows.
 */
const powerOn = (name: string) =>
  step('Switch the power back on', [
    warning('Check first that **all covers are closed** and no wire is exposed.'),
    text(
      'Switch the circuit breaker on. To try it out, raise the temperature of a room: your heating should start within five minutes.',
    ),
    connection(name),
  ]);

/**
 * The keys must equal the option keys of the 'wall' question below, because the answer is used
 * directly as the index.
 */
const PLUGS: Record<string, string> = {
  masonry: 'Drill two 6 mm holes and push in the wall plugs from the box.',
  plasterboard: 'Use cavity plugs: those from the box do not hold in plasterboard.',
  wood: 'Screw straight into the wood, without plugs.',
};

/** A wall thermostat takes over the wires of the old one. */
export function wallThermostatSteps(system: CatalogueEntry | undefined, answers: Answers): Step[] {
  // Only the first interface of the system decides. An unknown system counts as a relay system, so
  // its user is asked about L, SL and N.
  const isBus = !!system && system.interfaces[0] !== 'relay';
  // False until the question has been answered. That does no harm, as the question is in the third
  // step and the labels and wiring that depend on it come in the fourth and sixth.
  const hasNeutral = answers['wires'] === 'old-three-wires';
  // Has the same three fields as the bus variant, so that the step list needs no cases. With a
  // neutral wire, the labels gain a line for C and the table gains a row that parks C at P;
  // without one, both stop at B.
  const relay = {
    look: question('ImageButtons', 'wires', 'Which terminals have a wire in them?', {
      'old-two-wires': 'Two wires: L and SL',
      'old-three-wires': 'Three wires: L, SL and N',
    }),
    labels: `- **A** on the wire in L (live)\n- **B** on the wire in SL (switched live)${hasNeutral ? '\n- **C** on the wire in N (neutral)' : ''}`,
    wiring: hasNeutral
      ? [
          warning('Wire C is only parked. In COM or NO it causes a **short circuit**.'),
          picture('three-wires'),
          table(['A', 'COM'], ['B', 'NO'], ['C', 'P (parking)']),
        ]
      : [
          warning('Leave **+** and **−** empty. Mains voltage destroys them.'),
          picture('two-wires'),
          table(['A', 'COM'], ['B', 'NO']),
        ],
  };
  // The answer is stored under the same key, 'wires', but 'old-bus' is not 'old-three-wires', so
  // it leaves hasNeutral false.
  const bus = {
    look: question('ImageButtons', 'wires', 'Continue only if the terminals look like this:', {
      'old-bus': 'Two wires, both in BUS',
    }),
    labels: '- **A** on the left wire\n- **B** on the right wire',
    wiring: [
      picture('bus'),
      table(['A', '+'], ['B', '−']),
      hint('The bus works either way round. COM and NO stay empty.'),
    ],
  };
  // The variant is taken as a whole, so that the question, labels and wiring shown to one user
  // belong together.
  const { look, labels, wiring } = isBus ? bus : relay;
  // The order matters to the texts as well as to the user: 'wires' is asked before the labels are
  // named, and 'wall' before the back plate is fixed. Labelling also has to come before
  // disconnecting, since the old terminals are what identifies the wires. Until 'wall' is
  // answered, the drilling text is the one for masonry.
  return [
    PREPARE,
    POWER_OFF,
    step(
      'Open the old thermostat',
      [
        picture('open-cover'),
        text(
          `Undo the screw under your **${system?.modelName ?? 'thermostat'}** and pull its cover off. Leave the wires in place.`,
        ),
      ],
      TEST_VOLTAGE,
      [look],
    ),
    step(
      'Label the wires',
      [
        text(
          'Go by the terminals, not by the colours. Stick the label',
          '',
          labels,
          '',
          'Then disconnect the wires and unscrew the old back plate.',
        ),
        NOTES,
      ],
      [
        question('DropdownList', 'wall', 'What is the wall made of?', {
          masonry: 'Brick or concrete',
          plasterboard: 'Plasterboard',
          wood: 'Wood',
        }),
      ],
    ),
    step('Fix the back plate', [
      warning('The cable runs in the wall, usually straight up or down. Do not drill there.'),
      text(
        `1. ${PLUGS[answers['wall'] ?? 'masonry']}`,
        '2. Lead the wires through the opening of the back plate.',
        '3. Screw the plate to the wall.',
      ),
    ]),
    step('Connect the wires', wiring, PULL_TEST),
    step('Mount the Brisel', [
      picture('wall-plate'),
      text('Close the terminal cover, then press the Brisel onto its back plate until it clicks.'),
    ]),
    powerOn('Brisel'),
  ];
}

/** A receiver or a boiler extension needs a supply, and switches the boiler. */
export function receiverSteps(name: string, system: CatalogueEntry | undefined): Step[] {
  // The letters return in the two tables of the connecting step, so a label changed here must be
  // changed there too.
  const labels = [
    '- **N** on the neutral wire of the supply',
    '- **L** on the live wire of the supply',
    '- **A** and **B** on the two wires of the heating contact',
  ];
  // No step here depends on an answer, which is why the function takes none. The connecting step
  // keeps the supply (N and L) apart from the heating contact (A and B), because joining L to COM
  // would put mains voltage on a low-voltage contact.
  return [
    PREPARE,
    POWER_OFF,
    step(
      'Find the terminals',
      [
        text(
          `Take the terminal cover off your **${system?.modelName ?? 'heating control'}**. Its wiring diagram is printed inside. Leave the wires in place.`,
        ),
        warning('Never open the sealed combustion chamber of a boiler.'),
      ],
      TEST_VOLTAGE,
    ),
    step('Label the wires', [
      text('Go by the wiring diagram, not by the colours. Stick the label', '', ...labels),
      NOTES,
    ]),
    step(
      `Connect the ${name}`,
      [
        picture('receiver-supply'),
        text(`Screw the ${name} to the wall, 30 cm or more from the boiler. Connect its supply first:`),
        table(['N', 'N'], ['L', 'L']),
      ],
      [
        warning('Do **not** link L to COM. A low-voltage contact would be destroyed.'),
        picture('receiver-relay'),
        table(['A', 'COM'], ['B', 'NO']),
      ],
      PULL_TEST,
    ),
    powerOn(name),
  ];
}

/**
 * There is no labelling step, as the user brings a new cable to the bus terminal instead of moving
 * old wires. The second breaker is mentioned before the voltage test because switching off the
 * first may leave the backup heater live.
 */
export const heatPumpSteps = (system: CatalogueEntry | undefined): Step[] => [
  PREPARE,
  POWER_OFF,
  step(
    'Open the indoor unit',
    [
      text(`Take the front cover off your **${system?.modelName ?? 'heat pump'}**.`),
      warning(
        'The backup heater often has a **circuit breaker of its own**. Switch that off too, and wait five minutes.',
      ),
    ],
    TEST_VOLTAGE,
  ),
  step(
    'Connect the Vilmar',
    [
      picture('heat-pump-bus'),
      text('Lead the cable of the Vilmar to the bus terminal, away from the mains cables.'),
      table(['+', 'BUS +'], ['−', 'BUS −']),
    ],
    PULL_TEST,
  ),
  powerOn('Vilmar'),
];

/** Joins the two wires that the old control used to switch. */
export function bridgingSteps(system: CatalogueEntry | undefined): Step[] {
  const name = system?.modelName ?? 'old control';
  // For a wireless room thermostat the text sends the user to its receiver, not to the thermostat
  // itself. Without a known system it reads "your **old control**".
  const old = system?.role === 'RF_ROOM_THERMOSTAT' ? `the receiver of your **${name}**` : `your **${name}**`;
  // The list is shorter than the others: it leaves out the preparations and the shared last step,
  // as no new device is there to connect. The power therefore comes back in the closing step,
  // after the cover is on.
  return [
    POWER_OFF,
    step(
      'Open the old control',
      [picture('open-cover'), text(`Take the cover off ${old}. Leave the wires in place.`)],
      TEST_VOLTAGE,
    ),
    step(
      'Join the two wires',
      [
        warning('Leave a neutral wire (N) where it is. Joined with A or B it causes a **short circuit**.'),
        picture('bridge'),
        text(
          '1. Label the wire in the common terminal (COM or L) **A**, and the switched wire (NO or SL) **B**.',
          '2. Take both out and push them into the connector from the box.',
        ),
      ],
      [
        text('Pull gently at both wires, and tuck the connector behind the cover.'),
        confirmation('wiresHold', 'Both wires hold.'),
      ],
    ),
    step('Close the cover', [
      text('Put the cover back on, and **only then** switch the circuit breaker on.'),
      hint('The old control no longer has any effect on your heating.'),
    ]),
  ];
}
