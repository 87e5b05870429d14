import { StackEntry, settingsRootEntry } from './stack-state';

// Paths without a leading slash, for the setting that the page is in when they are built.

export type Id = string | number;

const join = (path: string, sub?: Id): string => (sub === undefined || sub === '' ? path : `${path}/${sub}`);
const prefix = (): string => (window.isWebView ? 'web-view' : 'main');

export const buildHomePath = (sub?: Id): string =>
  join(window.isDemoMode ? 'web-view/demo/home' : `${prefix()}/home`, sub);
export const buildSettingsPath = (sub?: Id): string => join(`${prefix()}/settings`, sub);
export const buildSkillSettingsPath = (sub: Id = ''): string => buildSettingsPath(`skills/${sub}`);
export const buildSettingsHomePath = (sub?: Id): string => join(buildSettingsPath('home'), sub);
export const buildZoneV2Path = (zoneId: Id): string => buildHomePath(`zoneV2/${zoneId}`);
export const buildSmartSchedulePath = (zoneId: Id): string => join(buildZoneV2Path(zoneId), 'smart-schedule/details');
export const buildVlyPath = (sub?: Id): string => join(buildHomePath('valtry'), sub);
export const buildVlyPanelSettingsPath = (sub?: Id): string => join(buildVlyPath('settings'), sub);
export const buildVlySavingsPath = (): string => buildVlyPath('esr');
export const buildHomeSetupPath = (sub?: Id): string =>
  join(window.isWebView ? 'web-view/initial-setup/home' : 'home-setup', sub);
export const buildRoomsAndDevicesPath = (serial?: string): string =>
  join(buildSettingsHomePath('rooms-and-devices'), serial && `device/${serial}`);
export const buildResumeInstallationPath = (serial: string): string =>
  join(buildRoomsAndDevicesPath(serial), 'installation');
export const buildRoomSettingsPath = (roomId: Id): string => join(buildRoomsAndDevicesPath(), `room/${roomId}`);

export const buildSettingsStackEntry = (): StackEntry => settingsRootEntry(buildSettingsPath());
