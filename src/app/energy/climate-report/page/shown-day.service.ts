import { HttpErrorResponse } from '@angular/common/http';
import { Injectable, computed, inject, linkedSignal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { EMPTY, Observable, filter, map, of, switchMap } from 'rxjs';
import { dayOf } from '../../../base/time/home-clock';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { keyedLoader } from '../../../base/keyed-loader';
import { quietly } from '../../../base/quietly';
import { injectClockTicks } from '../../../base/time/clock-ticks';
import { injectRenewalTimes } from '../../../base/time/renewal-times';
import { now } from '../../../base/time/date-time';
import { ErrorModalService } from '../../../core/http/error-modal.service';
import { hasStatus } from '../../../core/http/has-status';
import { homeHasPre2025FreeFeaturesSignal, homeHasSorvoSignal } from '../../../core/skills/home-skills';
import { SkillsFacade } from '../../../core/skills/skills.facade';
import { ClimateReportData } from '../data/climate-report-data';
import { ClimateReportService } from '../data/climate-report.service';
import { earliestDay } from '../data/report-days';

const CLASS_NAME = 'ClimateReportComponent';

/** The day that the report's page shows, how far it may go, and its data. Days are "YYYY-MM-DD" in the home's zone. */
@Injectable()
export class ShownDay {
  private readonly reports = inject(ClimateReportService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly skills = inject(SkillsFacade);
  private readonly hasSorvo = homeHasSorvoSignal();
  private readonly hasFreeFeatures = homeHasPre2025FreeFeaturesSignal();
  private readonly sorvoStart = toSignal(this.skills.zvStartDate$);

  readonly roomId = toSignal(inject(ActivatedRoute).params.pipe(map(({ zoneId }) => Number(zoneId))), {
    requireSync: true,
  });
  readonly maxDate = toSignal(injectClockTicks().pipe(map(() => dayOf(now()))), { initialValue: dayOf(now()) });
  /** A report of today goes on with the next day. */
  readonly date = linkedSignal<string, string>({
    source: this.maxDate,
    computation: (today, previous) => (previous && previous.value !== previous.source ? previous.value : today),
  });

  private readonly loader = keyedLoader({
    key: () => `${this.roomId()} ${this.date()}`,
    load: () => this.load(this.roomId(), this.date()),
  });
  readonly status = this.loader.status;
  readonly isRoomGone = computed(() => hasStatus(this.loader.error(), 404));
  /** The last report that came. It still names the room when another day has failed. */
  readonly latest = computed(() => this.loader.latest()?.value);

  readonly minDate = computed(() => {
    const report = this.latest();
    const entitlement = {
      hasSorvo: !!this.hasSorvo(),
      hasFreeFeatures: !!this.hasFreeFeatures(),
      sorvoStart: this.sorvoStart(),
    };
    return report && earliestDay(this.maxDate(), report.roomDateCreated, entitlement);
  });
  /** The day that was asked for last. The chart may still be on its way there. */
  readonly askedDate = linkedSignal(() => this.date());
  readonly hasPrevious = computed(() => this.askedDate() > (this.minDate() ?? this.askedDate()));
  readonly hasNext = computed(() => this.askedDate() < this.maxDate());
  readonly showsTeaser = computed(() => !this.hasSorvo() && !this.hasFreeFeatures() && this.date() < this.maxDate());

  /** The last day's chart stays while this day loads, and goes when it fails. */
  private readonly drawn = linkedSignal<ClimateReportData | 'failed' | undefined, ClimateReportData | undefined>({
    source: () => (this.status() === 'failed' ? 'failed' : this.loader.value()),
    computation: (outcome, previous) => (outcome === 'failed' ? undefined : (outcome ?? previous?.value)),
  });
  readonly climateReportData = computed(() =>
    this.drawn()?.isSample && !this.showsTeaser() ? undefined : this.drawn(),
  );

  constructor() {
    this.skills.load();
    // The report of today still grows, so it is loaded again now and then.
    injectRenewalTimes()
      .pipe(
        filter(() => this.date() === this.maxDate()),
        takeUntilDestroyed(),
      )
      .subscribe(() => quietly(() => this.loader.renew()));
  }

  reload(): void {
    this.loader.reload();
  }

  private load(roomId: number, day: string): Observable<ClimateReportData> {
    AppLogger.log(CLASS_NAME, 'Requesting climate report data for date:', day)();
    return this.reports.getClimateReportData(roomId, day).pipe(
      switchMap((report) => {
        if (!report.isSample || this.showsTeaser()) return of(report);
        // Without the teaser over it, the sample would pass for the room's own day.
        this.reports.forget(day);
        this.errorModal.showHttpErrorModal(new HttpErrorResponse({ status: 403 }));
        return EMPTY;
      }),
    );
  }
}
