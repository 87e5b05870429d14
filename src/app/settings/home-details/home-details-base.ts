import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, combineLatest, filter, map, switchMap, tap } from 'rxjs';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { reapplyEdits } from '../../base/reapply-edits';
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
  private readonly attempts: HomeDetails[] = [];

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

  protected updateHome(changes: Partial<HomeDetails>): Observable<boolean> {
    const known = this.homeDetails()!;
    const edited = { ...known, ...changes };
    const { attempts } = this;
    attempts.push(edited);
    return this.reader.readAgain(known).pipe(
      map((stored) => ({
        ...reapplyEdits(edited, known, stored, { attempts }),
        contactDetails: reapplyEdits(edited.contactDetails, known.contactDetails, stored.contactDetails, {
          attempts: attempts.map(({ contactDetails }) => contactDetails),
        }),
      })),
      switchMap((details) => this.homeFacade.updateHome(details)),
      tap((isSaved) => {
        if (!isSaved) return;
        attempts.length = 0;
        this.sync.triggerHomeReloadAll();
      }),
    );
  }

  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([this.paths.settingsPath(`home/details/${page}`)]);
  }
}
