import type { WorldData } from '../homes/model.ts';

/** This function runs in the browser: its text becomes part of a script. */
function leaveMarks(marks: Record<string, string>): void {
  const stored = JSON.parse(localStorage.getItem('persistedStorage') ?? '{}');
  localStorage.setItem('persistedStorage', JSON.stringify({ ...marks, ...stored }));
}

/**
 * Only the device on which a heat pump was installed knows that it is being set up. This script lets every browser be
 * that device for the homes whose heat pump still waits.
 */
export function installationMarks({ homes }: WorldData): string {
  const marks = Object.values(homes).flatMap(({ details, heatPump }) =>
    heatPump?.installedAt && !heatPump.heating.available
      ? [[`${details.id}/vlmInstallationDate`, heatPump.installedAt]]
      : [],
  );
  return marks.length ? `(${leaveMarks})(${JSON.stringify(Object.fromEntries(marks))});` : '';
}
