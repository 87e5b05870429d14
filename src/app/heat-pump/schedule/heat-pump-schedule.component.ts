import { Component, ElementRef, Injector, afterNextRender, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { distinctUntilChanged, map, skip } from 'rxjs';
import { HeatPumpBlockDetailsComponent } from './heat-pump-block-details.component';
import { HeatPumpDayDetailsComponent } from './heat-pump-day-details.component';
import { HeatPumpScheduleOverviewComponent } from './heat-pump-schedule-overview.component';
import { HeatPumpScheduleService } from './heat-pump-schedule.service';

/** The week of the heating or the hot water, one of its days, or one block: three views at one address. */
@Component({
  selector: 'app-heat-pump-schedule',
  imports: [HeatPumpBlockDetailsComponent, HeatPumpDayDetailsComponent, HeatPumpScheduleOverviewComponent],
  providers: [HeatPumpScheduleService],
  template: `
    @switch (uiState()) {
      @case ('DAY_DETAILS') {
        <app-heat-pump-day-details />
      }
      @case ('BLOCK_DETAILS') {
        <app-heat-pump-block-details />
      }
      @default {
        <app-heat-pump-schedule-overview />
      }
    }
  `,
  styles: `
    :host,
    :host > * {
      display: block;
      height: 100%;
    }
  `,
})
export class HeatPumpScheduleComponent {
  private readonly service = inject(HeatPumpScheduleService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  protected readonly uiState = toSignal(this.service.uiState$);

  constructor() {
    inject(ActivatedRoute)
      .paramMap.pipe(
        map((params) => params.get('type')?.toUpperCase() ?? ''),
        distinctUntilChanged(),
        takeUntilDestroyed(),
      )
      .subscribe((type) => this.service.init(type));
    this.service.uiState$
      .pipe(skip(1), takeUntilDestroyed())
      .subscribe(() => afterNextRender(() => this.focusView(), { injector: this.injector }));
  }

  /** Back in the week, the keyboard and the eye take up at the day that was open. */
  private focusView(): void {
    const card = this.host.querySelector<HTMLElement>(`#${this.service.weekdayToEdit()} button`);
    (card ?? this.host.querySelector<HTMLElement>('app-panel-header button'))?.focus();
  }
}
