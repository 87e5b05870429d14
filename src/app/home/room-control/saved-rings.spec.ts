import { signal } from '@angular/core';
import { savedRings } from './saved-rings';

describe('savedRings', () => {
  it('counts saved changes, but no first load, refresh or failure', () => {
    const record = signal<{ degrees: number } | undefined>(undefined);
    const isSaving = signal(true);
    const rings = savedRings(record, isSaving);
    const counts = [rings()];
    const after = (saving: boolean, degrees: number): void => {
      isSaving.set(saving);
      record.set({ degrees });
      counts.push(rings());
    };

    after(false, 20); // loaded
    after(false, 21); // refreshed
    after(true, 21);
    after(false, 22); // saved
    after(true, 22);
    after(false, 22); // failed
    expect(counts).toEqual([0, 0, 0, 0, 1, 1, 1]);
  });
});
