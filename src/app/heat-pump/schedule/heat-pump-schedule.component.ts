import { Component, ElementRef, Injector, afterNextRender, inject, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { distinctUntilChanged, map, skip } from 'rxjs';
import { MayRefuseToBeLeft } from '../../host/navigation/can-deactivate.guard';
import { StackRouter } from '../../host/navigation/stack-router.service';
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
export class HeatPumpScheduleComponent implements MayRefuseToBeLeft {
  private readonly service = inject(HeatPumpScheduleService);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);
  private readonly router = inject(Router);
  private readonly stackRouter = inject(StackRouter);
  private readonly blockDetails = viewChild(HeatPumpBlockDetailsComponent);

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

  /** The back button of the phone or of the browser goes back one view, as the one in the header does. */
  canDeactivate(): boolean {
    if (this.uiState() === 'OVERVIEW' || !this.isGoingBack()) return true;
    const blockDetails = this.blockDetails();
    if (blockDetails) blockDetails.goBack();
    else this.service.updateUiState('OVERVIEW');
    return false;
  }

  /** Tells whether a block has unsaved changes, and if so asks the user about them. */
  askAboutChanges(): boolean {
    return !!this.blockDetails()?.askAboutChanges();
  }

  /** On a stack, going back is an ordinary navigation to the controls from which the schedule was opened. */
  private isGoingBack(): boolean {
    const { trigger, finalUrl } = this.router.currentNavigation() ?? {};
    return this.stackRouter.active()
      ? trigger === 'imperative' && /\/heat-pump\/\w+\/manual-control/.test(String(finalUrl))
      : trigger === 'popstate';
  }

  /** Back in the week, the keyboard and the eye take up at the day that was open. */
  private focusView(): void {
    const card = this.host.querySelector<HTMLElement>(`#${this.service.weekdayToEdit()} button`);
    (card ?? this.host.querySelector<HTMLElement>('app-panel-header button'))?.focus();
  }
}
