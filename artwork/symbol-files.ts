// Symbols that become files of their own below src/assets/images.
import { readdirSync } from 'node:fs';

/** The climate report's names for drawings that other screens show too. */
const SHARED = {
  home: 'home-mode',
  away: 'away-mode',
  overlay: 'manual-overlay-filled',
  'open-window': 'open-window',
  offline: 'offline',
  humidity: 'humidity',
  temperature: 'temperature',
  'power-off': 'power-off',
  heat: 'air-conditioning-v3p-heat',
  cool: 'air-conditioning-v3p-cool',
  dry: 'air-conditioning-v3p-dry',
  fan: 'air-conditioning-v3p-fan',
  auto: 'air-conditioning-v3p-auto',
};

export const SYMBOL_FILES: [path: string, drawing: string][] = [
  ...Object.entries(SHARED).map(([name, symbol]) => [name, `icons/${symbol}`]),
  ...readdirSync(new URL('icons/climateReport', import.meta.url))
    .map((file) => file.replace('.svg', ''))
    .map((name) => [name, `climateReport/${name}`]),
].map(([name, drawing]) => [`climate-report/${name}.svg`, drawing]);
