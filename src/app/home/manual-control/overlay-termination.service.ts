/*
 * Keeps one JSON record in the persisted storage, with the last chosen end of manual control under
 * each room id. Reading falls back to the older record, and storing merges the new choice into the
 * record it found, so that other rooms keep theirs. Of a stored timer only the length is used
 * again: its remaining time and expiry start afresh.
 */
import { Injectable, inject } from '@angular/core';
import { asJson, storedItem } from '../../base/stored-item';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { OverlayTermination } from '../../core/zones/zone';

type Terminations = Record<string, OverlayTermination | undefined>;

const LAST_OVERLAY_TERMINATION_KEY = 'lastOverlayTerminations';
const DEFAULT_SECONDS = 3600;

/** Where older releases kept the record. Read, but never written. */
const olderTerminations = storedItem('local', LAST_OVERLAY_TERMINATION_KEY, asJson<Terminations>());

const timer = (seconds: number): OverlayTermination => ({
  typeSkillBasedApp: 'TIMER',
  durationInSeconds: seconds,
  remainingTimeInSeconds: seconds,
  projectedExpiry: new Date(Date.now() + seconds * 1000).toUTCString(),
});

/** Remembers for each room how its manual control ended last. */
@Injectable({ providedIn: 'root' })
export class OverlayTerminationService {
  private readonly storage = inject(PersistedStorageService);

  async getDefaultTermination(roomId: number, nextTimeBlock: unknown): Promise<OverlayTermination> {
    // A remembered next block is of use only while there is one. Otherwise the search goes on.
    const isValid = (last: OverlayTermination | undefined): last is OverlayTermination =>
      !!last?.typeSkillBasedApp && (!!nextTimeBlock || last.typeSkillBasedApp !== 'NEXT_TIME_BLOCK');
    // The newer record comes first, but the older one still counts when this room has no valid
    // entry there.
    const last = [await this.read(), olderTerminations.get()].map((all) => all?.[roomId]).find(isValid);
    if (!last) return nextTimeBlock ? { typeSkillBasedApp: 'NEXT_TIME_BLOCK' } : timer(DEFAULT_SECONDS);
    return last.typeSkillBasedApp === 'TIMER'
      ? timer(last.durationInSeconds ?? DEFAULT_SECONDS)
      : { typeSkillBasedApp: last.typeSkillBasedApp };
  }

  async storeOverlayTermination(roomId: number, termination: OverlayTermination): Promise<void> {
    const all = (await this.read()) ?? olderTerminations.get() ?? {};
    this.storage.setItem(LAST_OVERLAY_TERMINATION_KEY, JSON.stringify({ ...all, [roomId]: termination }));
  }

  private async read(): Promise<Terminations | undefined> {
    try {
      // An absent item is parsed as 'null' and ends as undefined, the same result as unreadable
      // text.
      return JSON.parse((await this.storage.getItem(LAST_OVERLAY_TERMINATION_KEY)) ?? 'null') ?? undefined;
    } catch {
      return undefined;
    }
  }
}
