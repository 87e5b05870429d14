import { Component, DestroyRef, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Observable, catchError, filter, finalize, map, of, switchMap, take } from 'rxjs';
import { deepEqual } from '../../base/values';
import { RoomFacade } from '../../core/rooms/room.facade';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { RadiocheckComponent } from '../../ui-kit/buttons/radiocheck.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { BottomOverlayComponent } from '../../ui-kit/panel/bottom-overlay.component';
import { BoostableZonesFacadeService } from './boostable-zones-facade.service';
import { BoostableZone } from './wendo-quick-actions.service';

/** A sheet over the home screen: which of the heating zones to boost. */
@Component({
  selector: 'app-boost-zones',
  imports: [BottomOverlayComponent, ButtonComponent, ListComponent, ListItemComponent, RadiocheckComponent],
  templateUrl: './boost-zones.component.html',
  styleUrl: './boost-zones.component.css',
})
export class BoostZonesComponent {
  private readonly facade = inject(BoostableZonesFacadeService);
  private readonly isExecuting$ = inject(RoomFacade).isQuickActionExecuting$;
  private readonly analytics = inject(AnalyticsService);
  private readonly stackRouter = inject(StackRouter);
  private readonly goTo = inject(GoToNavigator);
  private readonly destroyRef = inject(DestroyRef);
  private readonly sheet = viewChild.required(BottomOverlayComponent);

  /** Nothing until the home has named them. If that fails, every room can still be boosted. */
  protected readonly zones = toSignal(
    this.facade.loadBoostableZones().pipe(
      // The rooms may change while the sheet is open. A classic home has no zones.
      switchMap((loaded) => this.facade.boostableZones$.pipe(map((newest) => newest ?? loaded))),
      catchError(() => of<BoostableZone[]>([])),
    ),
    { equal: deepEqual },
  );
  /** A choice ends with its list: in a newer one the same id may stand for other rooms. */
  protected readonly selectedZone = linkedSignal({
    source: this.zones,
    computation: (): BoostableZone['id'] | undefined => undefined,
  });
  protected readonly isSending = signal(false);

  protected boostZone(): void {
    const zoneId = this.selectedZone();
    if (zoneId === undefined) return;
    this.analytics.trackEvent('click_boostZone', 'quickAction');
    this.closeAfter(this.facade.setBoost(zoneId));
  }

  /** The sheet stays until the rooms are boosted: who leaves the page is not asked to try again after a failure. */
  protected boostAll(): void {
    this.analytics.trackEvent('click_boostAllZones', 'quickAction');
    this.closeAfter(
      this.facade.switchAllHeatingBoost().pipe(
        switchMap(() => this.isExecuting$),
        filter((isExecuting) => !isExecuting),
        take(1),
      ),
    );
  }

  protected leave(): void {
    if (this.stackRouter.active()) void this.stackRouter.popRoute();
    else void this.goTo.home();
  }

  private closeAfter(action$: Observable<unknown>): void {
    this.isSending.set(true);
    action$
      .pipe(
        finalize(() => this.isSending.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe({
        next: () => this.sheet().close(),
        // The error dialog has told the user of a failure.
        error: () => undefined,
      });
  }
}
