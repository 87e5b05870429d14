import { Block, DevicePropertyState } from '../data/instruction-flow-step';

const getObjectProperty = (object: unknown, keys: readonly string[]): unknown =>
  keys.reduce((value, key) => (value as Record<string, unknown> | null | undefined)?.[key], object);

function getDevicePropertyAsString(device: object | undefined, path: string): string | undefined {
  const value = getObjectProperty(device, path.split('.')) as string | number | boolean | null | undefined;
  return value === undefined ? undefined : String(value);
}

function doesDevicePropertyMatchStateValue(state: DevicePropertyState, device: object | undefined, path: string) {
  const value = getDevicePropertyAsString(device, path);
  return value !== undefined && state.values.includes(value);
}

/** Until the device is known, a panel shows its states of waiting. */
export const activeStates = ({ states, deviceProperty }: Block<'DevicePropertyPanel'>, device: object | undefined) =>
  states.filter((state) =>
    device ? doesDevicePropertyMatchStateValue(state, device, deviceProperty) : state.type === 'inProgress',
  );

export const isDevicePropertyPanelSuccessfullyConfigured = (
  panel: Block<'DevicePropertyPanel'>,
  device: object | undefined,
): boolean => activeStates(panel, device).some(({ type }) => type === 'success');
