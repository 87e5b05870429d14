/*
 * Shows the rooms that have a schedule and opens one of them on the router stack. Two subjects
 * feed the same signal: a retry empties the list and loads anew, while a refusal reloads behind
 * the list that is on screen. open() triggers the second way when its push reports false.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, RouterOutlet } from '@angular/router';
import { EMPTY, Subject, catchError, merge, of, startWith, switchMap } from 'rxjs';
import { HomeFacade } from '../../core/home/home.facade';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { SkeletonListItemComponent } from '../../ui-kit/buttons/skeleton-list-item.component';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { SkillPageComponent } from '../../ui-kit/pages/skill-page.component';
import { SmartScheduleSkillService } from './smart-schedule-skill.service';

/** The settings page that leads to the schedule of each room. */
@Component({
  selector: 'app-smart-schedule-skill',
  imports: [ListComponent, ListItemComponent, RouterOutlet, SkeletonListItemComponent, SkillPageComponent],
  providers: [SmartScheduleSkillService],
  templateUrl: './smart-schedule-skill.component.html',
  styles: `
    [primary-text] {
      overflow-wrap: anywhere;
    }
  `,
})
export class SmartScheduleSkillComponent {
  private readonly skill = inject(SmartScheduleSkillService);
  private readonly stackRouter = inject(StackRouter);
  private readonly route = inject(ActivatedRoute);
  private readonly home = toSignal(inject(HomeFacade).home$);

  protected readonly retries = new Subject<void>();
  private readonly refusals = new Subject<void>();
  /** Undefined while they load, null when they could not be loaded. */
  protected readonly rooms = toSignal(
    merge(
      this.retries.pipe(
        startWith(undefined),
        switchMap(() =>
          this.skill.getSmartScheduleSkillSettings().pipe(
            catchError(() => of(null)),
            startWith(undefined),
          ),
        ),
      ),
      this.refusals.pipe(switchMap(() => this.skill.getSmartScheduleSkillSettings().pipe(catchError(() => EMPTY)))),
    ),
  );
  /**
   * One row per zone of the home while the rooms load. A count that is unknown or 0 gives one row,
   * since || replaces both.
   */
  protected readonly placeholders = computed(() => Array.from({ length: this.home()?.zonesCount || 1 }));
  /**
   * The room whose push is still running, null when there is none.
   */
  protected readonly openingRoomId = signal<number | null>(null);

  protected async open(roomId: number): Promise<void> {
    // A second tap on the same room is dropped, but another room may take over. If room 5 is
    // tapped while room 3 opens, the end of 3 finds 5 here and leaves it alone.
    if (this.openingRoomId() === roomId) return;
    this.openingRoomId.set(roomId);
    const hasOpened = await this.stackRouter
      .pushRouteIfActive([roomId, 'details'], { relativeTo: this.route })
      .finally(() => this.openingRoomId.update((opening) => (opening === roomId ? null : opening)));
    // A room that was deleted elsewhere leaves the list.
    if (!hasOpened) this.refusals.next();
  }
}
