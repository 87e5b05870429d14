// Prints how fast the application starts and runs, and the marks to beat. `node bench/bench.ts [topic …]`
import { climateReport } from './climate-report.ts';
import { costOfHeat } from './cost-of-heat.ts';
import { firstTiles } from './first-tiles.ts';
import { heatingActivity } from './heating-activity.ts';
import { leaks } from './leaks.ts';
import { prices } from './prices.ts';
import { refreshWeek } from './refresh-week.ts';
import { refresh } from './refresh.ts';
import { heatPumpPanel, roomPanel } from './room-panel.ts';
import { roomsAndDevices } from './rooms-and-devices.ts';
import { sizes } from './sizes.ts';
import { Stage } from './stage.ts';
import { start } from './start.ts';
import { valtry } from './valtry.ts';

const TOPICS = {
  sizes,
  tiles: firstTiles,
  start,
  panel: roomPanel,
  pump: heatPumpPanel,
  list: roomsAndDevices,
  prices,
  climateReport,
  valtry,
  costOfHeat,
  refresh,
  activity: heatingActivity,
  leaks,
  week: refreshWeek,
};

const chosen = process.argv.slice(2);
const stage = await Stage.open();
try {
  for (const [name, measure] of Object.entries(TOPICS)) {
    if (chosen.length && !chosen.includes(name)) continue;
    for (const { what, value, unit, mark } of await measure(stage)) {
      // Sizes come close to their limits, so their tenths count.
      const digits = value < 10 ? 2 : unit === 'KB' ? 1 : 0;
      const rounded = Number(value.toFixed(digits));
      const verdict = mark === undefined ? '' : value <= mark ? 'ok' : 'TOO MUCH';
      console.log(`${what.padEnd(48)} ${`${rounded} ${unit}`.padStart(9)}   mark ${mark ?? '-'}   ${verdict}`);
    }
  }
} finally {
  await stage.close();
}
