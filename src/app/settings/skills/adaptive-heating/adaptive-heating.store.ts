/*
 * Holds the on/off state of adaptive heating for as long as its page lives. An answer from the API
 * goes into `loaded`; `serverValue` gets that value together with the write and a reload, and
 * `enabled` and `updating` come from it.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { Observable, tap } from 'rxjs';
import { serverValue } from '../../../base/server-value';
import { AdaptiveHeatingApiService } from './adaptive-heating-api.service';

@Injectable()
export class AdaptiveHeatingStore {
  private readonly api = inject(AdaptiveHeatingApiService);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Undefined until the first answer has come. `loading` rests on that, so false must not stand in
   * for it.
   */
  private readonly loaded = signal<boolean | undefined>(undefined);
  private readonly value = serverValue(
    () => !!this.loaded(),
    (enabled) => this.api.updateAdaptiveHeatingSettings(enabled),
    { reload: () => this.loadStored() },
  );

  readonly loading = computed(() => this.loaded() === undefined);
  readonly failed = signal(false);
  readonly updating = this.value.busy;
  readonly enabled = this.value.shown;

  load(): void {
    this.failed.set(false);
    this.loadStored()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ error: () => this.failed.set(true) });
  }

  updateAdaptiveHeatingSettings(enabled: boolean): void {
    void this.value.choose(enabled);
  }

  /**
   * Writes the answer into `loaded` on the way, so neither `load` nor `serverValue` has to handle
   * the value. An absent flag counts as off.
   */
  private loadStored(): Observable<unknown> {
    return this.api
      .loadAdaptiveHeatingSettings()
      .pipe(tap(({ adaptiveHeatingEnabled }) => this.loaded.set(!!adaptiveHeatingEnabled)));
  }
}
