/*
 * Holds the state of one open panel: the last answer, whether the request failed, and whether a
 * navigation is under way. load() writes the first two, and the public signals are derived from
 * them, so the view follows without being told. Writable signals stay private; outside code
 * changes state through the methods.
 */
import { DestroyRef, Injectable, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SkillsFacade } from '../../core/skills/skills.facade';
import { freeAccessDaysLeft } from '../promotions';
import { VelinoOverview } from './velino-overview';
import { VelinoOverviewApiService } from './velino-overview-api.service';

/** What the open panel shows. */
@Injectable()
export class VelinoOverviewStore {
  private readonly api = inject(VelinoOverviewApiService);
  private readonly skills = inject(SkillsFacade);
  private readonly destroyRef = inject(DestroyRef);
  private readonly overview = signal<VelinoOverview | undefined>(undefined);
  private readonly failed = signal(false);
  private readonly navigating = signal(false);

  readonly hasFailed = this.failed.asReadonly();
  /**
   * Loading means neither an answer nor a failure. Trying again after a failed first request
   * clears the failure, so this becomes true again; with an earlier answer kept, it stays false.
   */
  readonly isLoading = computed(() => !this.overview() && !this.failed());
  readonly isNavigating = this.navigating.asReadonly();
  readonly activeFeatures = computed(() => this.overview()?.activeFeatures ?? []);
  readonly inactiveFeatures = computed(() => this.overview()?.inactiveFeatures ?? []);
  readonly showHolidayModeActiveWarning = computed(() => this.notifies('HOLIDAY_MODE_ACTIVE'));
  readonly showDeviceOfflineWarning = computed(() => this.notifies('DEVICE_OFFLINE'));
  readonly daysLeft = freeAccessDaysLeft();
  /** After a failure the footer would cover the button that tries again. */
  readonly showFooter = computed(() => this.daysLeft() !== undefined && !this.failed());

  load(): void {
    this.failed.set(false);
    this.skills.load();
    this.api
      .loadVelinoOverview()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe({ next: (overview) => this.overview.set(overview), error: () => this.failed.set(true) });
  }

  setIsNavigating(flag: boolean): void {
    this.navigating.set(flag);
  }

  private notifies(wanted: string): boolean {
    // Before the first answer the chain yields undefined, which !! turns into false, so no warning
    // shows early.
    return !!this.overview()?.notifications.some(({ type }) => type === wanted);
  }
}
