import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DateTime, inHomeTimeZone, now } from '../../base/time/date-time';
import { formattedDate } from '../../base/time/format-date';
import { HomeFacade } from '../../core/home/home.facade';

/** The month that the Valtry panel and its details page show. */
@Injectable({ providedIn: 'root' })
export class ValtryDateSelectionService {
  private readonly home = toSignal(inject(HomeFacade).home$);

  /** A date within the shown month. */
  readonly currentMonth = signal<DateTime>(now());

  /** The shown month as "YYYY-MM". Undefined until the home is known, whose time zone decides which month it is. */
  readonly month = computed(() =>
    this.home() ? formattedDate(inHomeTimeZone(this.currentMonth()), 'YYYY-MM') : undefined,
  );

  /** Nothing was measured before the home was created. */
  readonly minDate = computed(() => this.home()?.dateCreated);
}
