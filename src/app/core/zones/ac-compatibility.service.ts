/*
 * Translates air conditioning data between an older form with fan speeds and one swing and a newer
 * form with fan levels and vertical swing. Converting a zone's capabilities also records whether
 * that zone uses the older form. Settings on their way in are converted by their own fields, while
 * settings on their way out depend on that record, so the capabilities have to come first. The
 * methods change the objects they are given and return nothing. Sorting is a separate step that
 * puts the offered values into a fixed order.
 */
import { Injectable, inject } from '@angular/core';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { AC_MODES, AcModeCapabilities, AcOptions, ZoneCapabilities, ZoneType } from './zone';

type AcSetting = AcOptions & { type: ZoneType };

const fanLevelOrder = ['SILENT', 'LEVEL1', 'LEVEL2', 'LEVEL3', 'LEVEL4', 'LEVEL5', 'AUTO'];
const verticalSwingOrder = ['AUTO', 'UP', 'MID_UP', 'MID', 'MID_DOWN', 'DOWN', 'ON', 'OFF'];
const horizontalSwingOrder = ['AUTO', 'LEFT', 'MID_LEFT', 'MID', 'MID_RIGHT', 'RIGHT', 'ON', 'OFF'];

const fanSpeedToFanLevelMapping: Record<string, string> = {
  LOW: 'LEVEL1',
  MIDDLE: 'LEVEL2',
  HIGH: 'LEVEL3',
  AUTO: 'AUTO',
};
/**
 * The inverse works because each speed has a level of its own: LEVEL2 leads back to MIDDLE.
 */
const fanLevelToFanSpeedMapping = Object.fromEntries(
  Object.entries(fanSpeedToFanLevelMapping).map(([speed, level]) => [level, speed]),
);

/**
 * Sorts a copy, so the given list keeps its order. A value missing from the order has index -1 and
 * comes first.
 */
const inOrder = (order: readonly string[], values: readonly string[]): string[] =>
  [...values].sort((a, b) => order.indexOf(a) - order.indexOf(b));

/** Older air conditioning knows fan speeds and one swing. The application only sees the newer form. */
@Injectable({ providedIn: 'root' })
export class AcCompatibilityService {
  private readonly reporting = inject(KibanaReportingService);
  /** Whether a zone came in the older form. */
  private readonly convertedZones: Record<number, boolean> = {};

  convertOldCapabilitiesToNew(zoneId: number, capabilities: ZoneCapabilities): void {
    // Starts from false on each call, so a zone that now arrives in the newer form loses an
    // earlier mark.
    this.convertedZones[zoneId] = false;
    for (const mode of AC_MODES) {
      const entry = capabilities[mode];
      const initial = capabilities.initialStates?.modes?.[mode];
      if (entry?.fanSpeeds) {
        this.convertedZones[zoneId] = true;
        // Walks the mapping's keys rather than the zone's list, which fixes the order and leaves
        // out unknown speeds: AUTO, LOW becomes LEVEL1, AUTO.
        entry.fanLevel = Object.keys(fanSpeedToFanLevelMapping)
          .filter((speed) => entry.fanSpeeds?.includes(speed))
          .map((speed) => fanSpeedToFanLevelMapping[speed]);
        if (initial?.fanSpeed) initial.fanLevel = fanSpeedToFanLevelMapping[initial.fanSpeed];
      }
      if (entry?.swings) {
        this.convertedZones[zoneId] = true;
        // A copy, so that later changes to one list do not reach the other.
        entry.verticalSwing = [...entry.swings];
        if (initial?.swing) initial.verticalSwing = initial.swing;
      }
    }
  }

  convertOldSettingsToNew(setting: AcSetting): void {
    if (setting.type !== 'AIR_CONDITIONING') return;
    // The guard matters for settings already in the newer form: without a fan speed, their fan
    // level stays as it is.
    if (setting.fanSpeed) setting.fanLevel = fanSpeedToFanLevelMapping[setting.fanSpeed];
    if (setting.swing) setting.verticalSwing = setting.swing;
    delete setting.fanSpeed;
    delete setting.swing;
  }

  convertNewSettingsToOld(zoneId: number, setting: AcSetting): void {
    // A zone whose capabilities were not converted has no mark, so its setting goes out unchanged
    // in the newer form.
    if (setting.type !== 'AIR_CONDITIONING' || !this.convertedZones[zoneId]) return;
    const { fanLevel, verticalSwing } = setting;
    if (fanLevel) setting.fanSpeed = fanLevelToFanSpeedMapping[fanLevel];
    // The older swing takes just ON and OFF from here. A position such as MID_UP is reported, and
    // no swing is set from it.
    if (verticalSwing === 'ON' || verticalSwing === 'OFF') setting.swing = verticalSwing;
    else if (verticalSwing) {
      this.reporting.reportAsError(`Swing setting out of capabilities scope: ${verticalSwing}`);
    }
    // Removed even after a report, so that the outgoing setting does not carry both forms.
    delete setting.fanLevel;
    delete setting.verticalSwing;
  }

  sortCapabilities(capabilities: ZoneCapabilities): void {
    for (const mode of AC_MODES) {
      const entry = capabilities[mode];
      if (!entry) continue;
      this.sortFanLevels(entry);
      this.sortVerticalSwing(entry);
      this.sortHorizontalSwing(entry);
    }
  }

  sortFanLevels(entry: AcModeCapabilities): void {
    if (entry.fanLevel) entry.fanLevel = inOrder(fanLevelOrder, entry.fanLevel);
  }

  sortVerticalSwing(entry: AcModeCapabilities): void {
    if (entry.verticalSwing) entry.verticalSwing = inOrder(verticalSwingOrder, entry.verticalSwing);
  }

  sortHorizontalSwing(entry: AcModeCapabilities): void {
    if (entry.horizontalSwing) entry.horizontalSwing = inOrder(horizontalSwingOrder, entry.horizontalSwing);
  }
}
