/*
 * Turns the current home into the details that the pages edit, and gives them one way to save. A
 * page supplies a function from the stored details to its own changes; updateHome() reads the
 * record again, applies that function and sends the result. The loading state covers this read as
 * well as the loading of the home.
 */
import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, filter, map, switchMap, tap } from 'rxjs';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { HomeDetails } from '../../core/home/home';
import { HomeFacade } from '../../core/home/home.facade';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { HomeDetailsReader, detailsOf } from './home-details-reader.service';

/** What the pages about the home share. Each edits its own part of the record and sends the rest as it is stored. */
export abstract class HomeDetailsBase {
  protected readonly homeFacade = inject(HomeFacade);
  private readonly reader = inject(HomeDetailsReader);
  private readonly stackRouter = inject(StackRouter);
  private readonly paths = inject(NavigationHelper);
  private readonly sync = inject(WebViewSyncService);

  /**
   * Empty homes are filtered out, so subscribers wait for a real one. detailsOf copies the nested
   * parts, which keeps edits away from the shared home.
   */
  protected readonly homeDetails$ = this.homeFacade.home$.pipe(
    filter((home) => !!home),
    map(detailsOf),
  );
  protected readonly homeDetails = toSignal(this.homeDetails$, { initialValue: null });
  protected readonly isLoading = toSignal(
    combineLatest([this.reader.isReading$, this.homeFacade.homeIsLoading$]).pipe(map((flags) => flags.some(Boolean))),
    { initialValue: false },
  );
  protected readonly hasFailed = toSignal(this.homeFacade.hasHomeLoadFailed$, { initialValue: false });

  /**
   * Needs a loaded home, since its id is used for the read. The merge is shallow: stored name "A"
   * and city "X" with a change of name to "B" send "B" and "X". The other web views are told to
   * reload when the save reports true.
   */
  protected updateHome(change: (stored: HomeDetails) => Partial<HomeDetails>): Observable<boolean> {
    return this.reader.readAgain(this.homeDetails()!).pipe(
      switchMap((stored) => this.homeFacade.updateHome({ ...stored, ...change(stored) })),
      tap((isSaved) => isSaved && this.sync.triggerHomeReloadAll()),
    );
  }

  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([this.paths.settingsPath(`home/details/${page}`)]);
  }
}
