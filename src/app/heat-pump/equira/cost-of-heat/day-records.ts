import { Signal, computed, inject, linkedSignal, signal } from '@angular/core';
import { tap } from 'rxjs';
import { keyedLoader } from '../../../base/keyed-loader';
import { DateTime, now } from '../../../base/time/date-time';
import { formattedDate } from '../../../base/time/format-date';
import { EquiraHpState } from '../../../core/equira/equira';
import { EquiraHpService } from '../../../core/equira/equira-hp.service';

const keyOf = (day: DateTime): string => formattedDate(day, 'YYYY-MM-DD');

interface DayRecord {
  date: DateTime;
  isPast: boolean;
  /** Null for a day without data, undefined until the day has loaded. */
  record: EquiraHpState | null | undefined;
}

/** Today is the live state. Any other day is loaded once, and until it is there the day before it stays. */
export function dayRecords(selectedDate: Signal<DateTime>, liveState: Signal<EquiraHpState | undefined>) {
  const equiraHpService = inject(EquiraHpService);
  const cache = signal<Record<string, EquiraHpState | null>>({});

  const selected = computed((): DayRecord => {
    const date = selectedDate();
    const [key, today] = [keyOf(date), keyOf(now())];
    return { date, isPast: key < today, record: key === today ? (liveState() ?? null) : cache()[key] };
  });
  const history = keyedLoader({
    key: () => (selected().record === undefined ? keyOf(selected().date) : undefined),
    load: (key) =>
      equiraHpService.getHistoricData(key).pipe(tap((record) => cache.update((days) => ({ ...days, [key]: record })))),
  });
  const shown = linkedSignal<DayRecord, DayRecord>({
    source: selected,
    computation: (day, previous) => (day.record === undefined && previous ? previous.value : day),
  });

  return { shown: shown.asReadonly(), status: history.status, reload: () => history.reload() };
}
