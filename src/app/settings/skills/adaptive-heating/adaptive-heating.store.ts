import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { serverValue } from '../../../base/server-value';
import { AdaptiveHeatingApiService } from './adaptive-heating-api.service';

@Injectable()
export class AdaptiveHeatingStore {
  private readonly api = inject(AdaptiveHeatingApiService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly loaded = signal<boolean | undefined>(undefined);
  private readonly value = serverValue(
    () => !!this.loaded(),
    (enabled) => this.api.updateAdaptiveHeatingSettings(enabled),
  );

  readonly loading = computed(() => this.loaded() === undefined);
  readonly failed = signal(false);
  readonly updating = this.value.busy;
  readonly enabled = this.value.shown;

  load(): void {
    this.failed.set(false);
    this.api
      .loadAdaptiveHeatingSettings()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({
        next: ({ adaptiveHeatingEnabled }) => this.loaded.set(!!adaptiveHeatingEnabled),
        error: () => this.failed.set(true),
      });
  }

  updateAdaptiveHeatingSettings(enabled: boolean): void {
    void this.value.choose(enabled);
  }
}
