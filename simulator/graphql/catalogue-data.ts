export type Compatibility = 'COMPATIBLE' | 'COMPATIBLE_WITH_YELLOW_FLAG' | 'INCOMPATIBLE';

export interface CatalogueEntry {
  id: string;
  manufacturerId: string;
  modelName: string;
  shortModelName?: string;
  verboseNames?: string[];
  role: string;
  signal: 'DIGITAL' | 'RELAY' | 'ANALOG' | 'WIRELESS';
  compatibility?: Compatibility;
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

const boiler = (id: number, manufacturerId: string, modelName: string, more: Partial<CatalogueEntry> = {}) => ({
  id: String(id),
  manufacturerId,
  modelName,
  role: 'BOILER',
  signal: 'DIGITAL' as const,
  ...more,
});

export const SYSTEMS: CatalogueEntry[] = [
  boiler(1, '1', 'Boreal Compact 18', { shortModelName: 'Compact 18', verboseNames: ['Compact 18 S', 'Compact 18 W'] }),
  boiler(2, '1', 'Boreal Compact 24', { shortModelName: 'Compact 24', fitIns: ['40', '41'] }),
  boiler(3, '2', 'Hestia Ember 20', { shortModelName: 'Ember 20', signal: 'RELAY' }),
  boiler(4, '2', 'Hestia Ember 28 Combi', { shortModelName: 'Ember 28', verboseNames: ['Ember 28 C'] }),
  boiler(5, '3', 'Calduro Uno', { signal: 'RELAY' }),
  boiler(6, '3', 'Calduro Duo', { compatibility: 'COMPATIBLE_WITH_YELLOW_FLAG' }),
  boiler(7, '4', 'Nordlicht K-200', { compatibility: 'INCOMPATIBLE' }),
  boiler(8, '5', 'Termavia Piccola', { signal: 'ANALOG' }),
  { id: '20', manufacturerId: '1', modelName: 'Boreal RoomStat', role: 'ROOM_THERMOSTAT', signal: 'DIGITAL' },
  { id: '21', manufacturerId: '2', modelName: 'Hestia Dial', role: 'ROOM_THERMOSTAT', signal: 'RELAY' },
  { id: '22', manufacturerId: '3', modelName: 'Calduro Air', role: 'RF_ROOM_THERMOSTAT', signal: 'WIRELESS' },
  {
    id: '23',
    manufacturerId: '4',
    modelName: 'Nordlicht T7',
    role: 'ROOM_THERMOSTAT',
    signal: 'RELAY',
    tag: 'kivoTavra',
  },
  { id: '30', manufacturerId: '3', modelName: 'Calduro Link', role: 'EXTERNAL_RECEIVER', signal: 'RELAY' },
  { id: '31', manufacturerId: '2', modelName: 'Hestia Relay Box', role: 'EXTERNAL_RECEIVER', signal: 'RELAY' },
  { id: '40', manufacturerId: '1', modelName: 'Boreal Guide 3', role: 'EXTERNAL_CONTROL', signal: 'DIGITAL' },
  { id: '41', manufacturerId: '1', modelName: 'Boreal Guide 5', role: 'EXTERNAL_CONTROL', signal: 'DIGITAL' },
  { id: '50', manufacturerId: '4', modelName: 'Nordlicht Aura 8', role: 'HEAT_PUMP', signal: 'DIGITAL' },
  { id: '51', manufacturerId: '5', modelName: 'Termavia Brezza 6', role: 'HEAT_PUMP', signal: 'DIGITAL' },
];
