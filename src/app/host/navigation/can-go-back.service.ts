/*
 * Answers with a signal whether there is a way back to show: the stacks decide while they are
 * active, else the screen width, the caller's condition or a query parameter does.
 */
import { Injectable, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { ScreenSizeService } from '../../base/screen-size.service';
import { QueryParamService } from './query-param.service';
import { StackRouter } from './stack-router.service';

/** Whether a page shows its back button. Ask once, while the page is being created. */
@Injectable({ providedIn: 'root' })
export class CanGoBackService {
  private readonly stackRouter = inject(StackRouter);
  private readonly screenSize = inject(ScreenSizeService);
  private readonly queryParamService = inject(QueryParamService);

  createCanGoBackSignal(extraCondition?: () => boolean): Signal<boolean> {
    if (this.stackRouter.active()) return this.stackRouter.canPop;
    const isFullScreen = this.queryParamService.get('fullScreen') === '1';
    // requireSync makes toSignal throw unless a width arrives on subscription, so the signal never
    // starts undefined. extraCondition is asked again only when the width stream emits.
    return toSignal(
      this.screenSize.$isBelow750px.pipe(map((isSmall) => !!extraCondition?.() || isSmall || isFullScreen)),
      { requireSync: true },
    );
  }
}
