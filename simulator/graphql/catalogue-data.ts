export type Compatibility = 'COMPATIBLE' | 'COMPATIBLE_WITH_YELLOW_FLAG' | 'INCOMPATIBLE';
type Role =
  'BOILER' | 'ROOM_THERMOSTAT' | 'RF_ROOM_THERMOSTAT' | 'EXTERNAL_RECEIVER' | 'EXTERNAL_CONTROL' | 'HEAT_PUMP';

/** Only controls with the plain relay contact can be bridged. */
export const INTERFACES = {
  relay: { id: '169', signalType: 'RELAY' },
  bus: { id: '11', signalType: 'DIGITAL' },
  newBus: { id: '12', signalType: 'DIGITAL' },
  analog: { id: '13', signalType: 'ANALOG' },
  radio: { id: '14', signalType: 'WIRELESS' },
};

export interface CatalogueEntry {
  id: string;
  manufacturerId: string;
  modelName: string;
  shortModelName?: string;
  verboseNames?: string[];
  /** Finds the model without being shown. The examples in the search fields lead to a model this way. */
  keywords?: string;
  role: Role;
  /** A device is wired to the first. */
  interfaces: (keyof typeof INTERFACES)[];
  /** A drawing in assets/images/catalogue. */
  picture?: string;
  /** For the devices that can take this system's place or be wired to it. No other device fits. */
  compatibility?: Compatibility;
  /** The catalogue cannot tell which of the interfaces is in use. */
  isAmbiguous?: boolean;
  /** The device types that a warning concerns; an empty list means all. */
  yellowFlag?: string[];
  switchesHighCurrent?: boolean;
  /** Support has yet to write its instructions. */
  lacksInstructions?: boolean;
  tag?: string;
  /** Controllers that can be fitted into the boiler, by their ids. */
  fitIns?: string[];
}

/** Every company and model here is invented. */
export const MANUFACTURERS = [
  { id: '1', name: 'Boreal' },
  { id: '2', name: 'Hestia' },
  { id: '3', name: 'Calduro' },
  { id: '4', name: 'Nordlicht' },
  { id: '5', name: 'Termavia' },
];

const kind =
  (role: Role, usual: Pick<CatalogueEntry, 'interfaces' | 'picture'>) =>
  (id: number, maker: number, model: string, more: Partial<CatalogueEntry> = {}): CatalogueEntry => ({
    id: String(id),
    manufacturerId: String(maker),
    modelName: `${MANUFACTURERS[maker - 1].name} ${model}`,
    shortModelName: model,
    role,
    ...usual,
    ...more,
  });

const boiler = kind('BOILER', { interfaces: ['bus'], picture: 'wall-boiler' });
const thermostat = kind('ROOM_THERMOSTAT', { interfaces: ['relay'], picture: 'dial-thermostat' });
const wireless = kind('RF_ROOM_THERMOSTAT', { interfaces: ['radio'], picture: 'wireless-thermostat' });
const receiver = kind('EXTERNAL_RECEIVER', { interfaces: ['relay'], picture: 'receiver' });
const control = kind('EXTERNAL_CONTROL', { interfaces: ['relay'], picture: 'programmer' });
const heatPump = kind('HEAT_PUMP', { interfaces: ['bus'], picture: 'heat-pump' });

const FLAGGED: Partial<CatalogueEntry> = { compatibility: 'COMPATIBLE_WITH_YELLOW_FLAG', yellowFlag: [] };
const DISPLAY = { picture: 'digital-thermostat' };

export const SYSTEMS: CatalogueEntry[] = [
  boiler(1, 1, 'Compact 18', { verboseNames: ['Compact 18 S', 'Compact 18 W'] }),
  boiler(2, 1, 'Compact 24', { interfaces: ['bus', 'newBus'], fitIns: ['40', '41'] }),
  boiler(3, 2, 'Ember 20', { interfaces: ['relay'], picture: 'floor-boiler' }),
  boiler(4, 2, 'Ember 28 Combi', { shortModelName: 'Ember 28', verboseNames: ['Ember 28 C'], interfaces: ['newBus'] }),
  boiler(5, 3, 'Uno', { interfaces: ['relay'] }),
  boiler(6, 3, 'Duo', FLAGGED),
  boiler(7, 4, 'K-200', { compatibility: 'INCOMPATIBLE', interfaces: ['analog'], picture: 'floor-boiler' }),
  boiler(8, 5, 'Piccola', { interfaces: ['analog'], picture: undefined }),

  thermostat(20, 1, 'RoomStat', { ...DISPLAY, interfaces: ['bus', 'newBus'] }),
  thermostat(21, 2, 'Dial', { verboseNames: ['Dial 230', 'Dial Classic'], keywords: 'Honeywell T6360' }),
  wireless(22, 3, 'Air'),
  thermostat(23, 4, 'T7', { ...DISPLAY, tag: 'kivoTavra' }),
  thermostat(24, 2, 'Dial Plus', FLAGGED),
  thermostat(25, 5, 'Chrono', { ...DISPLAY, lacksInstructions: true }),
  thermostat(26, 2, 'Dial 16 A', { switchesHighCurrent: true }),
  thermostat(27, 4, 'Zonal', { ...DISPLAY, interfaces: ['analog'], compatibility: 'INCOMPATIBLE' }),
  thermostat(28, 4, 'Twin', { ...DISPLAY, interfaces: ['bus', 'analog'], isAmbiguous: true }),
  thermostat(29, 3, 'Tondo', { yellowFlag: ['XU72'] }),

  receiver(30, 3, 'Link'),
  receiver(31, 2, 'Relay Box', { keywords: 'Honeywell T6360' }),
  control(32, 2, 'Timer 7'),
  control(33, 5, 'Orario', { lacksInstructions: true }),
  receiver(34, 5, 'Ponte', { lacksInstructions: true }),
  control(40, 1, 'Guide 3', { ...DISPLAY, interfaces: ['bus'] }),
  control(41, 1, 'Guide 5', { interfaces: ['bus'] }),

  heatPump(50, 4, 'Aura 8', { keywords: 'Atlantic' }),
  heatPump(51, 5, 'Brezza 6'),
  heatPump(52, 5, 'Brezza 12', FLAGGED),
  heatPump(53, 4, 'Aura Classic', { compatibility: 'INCOMPATIBLE' }),

  // A series that fills more than one page of results
  ...Array.from({ length: 30 }, (_, index) =>
    thermostat(100 + index, 5, `Linea ${100 + 10 * index}`, index % 3 ? DISPLAY : {}),
  ),
];
