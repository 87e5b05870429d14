import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { BehaviorSubject, Observable, combineLatest, filter, map, race, switchMap, take, tap } from 'rxjs';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { pageGoes$ } from '../../base/page-hide';
import { reapplyEdits } from '../../base/reapply-edits';
import { whileBusy } from '../../base/streams';
import { Home, HomeDetails } from '../../core/home/home';
import { HomeActions } from '../../core/home/home.actions';
import { HomeFacade } from '../../core/home/home.facade';
import { HomeService } from '../../core/home/home.service';
import { selectHome } from '../../core/home/home.slice';
import { ErrorModalService } from '../../core/http/error-modal.service';
import { buildSettingsHomePath } from '../../host/navigation/navigation-paths';
import { StackRouter } from '../../host/navigation/stack-router.service';

const detailsOf = ({ id, name, geolocation, address, contactDetails }: Home): HomeDetails => ({
  id,
  name,
  geolocation: geolocation && { ...geolocation },
  address: { ...address },
  contactDetails: { ...contactDetails },
});

/** What the pages about the home share. Each edits its own part of the record and sends the rest as it is stored. */
export abstract class HomeDetailsBase {
  protected readonly homeFacade = inject(HomeFacade);
  private readonly homeService = inject(HomeService);
  private readonly errorModal = inject(ErrorModalService);
  private readonly stackRouter = inject(StackRouter);
  private readonly sync = inject(WebViewSyncService);
  private readonly store = inject(Store);
  private readonly home = this.store.selectSignal(selectHome);
  private readonly isReading = new BehaviorSubject(false);

  protected readonly homeDetails$ = this.homeFacade.home$.pipe(
    filter((home) => !!home),
    map(detailsOf),
  );
  protected readonly homeDetails = toSignal(this.homeDetails$, { initialValue: null });
  protected readonly isLoading = toSignal(
    combineLatest([this.isReading, this.homeFacade.homeIsLoading$]).pipe(map((flags) => flags.some(Boolean))),
    { initialValue: false },
  );
  protected readonly hasFailed = toSignal(this.homeFacade.hasHomeLoadFailed$, { initialValue: false });

  protected updateHome(changes: Partial<HomeDetails>): Observable<boolean> {
    const known = this.homeDetails()!;
    const edited = { ...known, ...changes };
    return this.readAgain(known).pipe(
      map((stored) => ({
        ...reapplyEdits(edited, known, stored),
        contactDetails: reapplyEdits(edited.contactDetails, known.contactDetails, stored.contactDetails),
      })),
      switchMap((details) =>
        this.homeFacade.updateHome(details).pipe(
          tap((isSaved) => {
            if (!isSaved) return;
            // The reload that follows a save may fail, and the next page would then show the old details.
            this.store.dispatch(HomeActions.dataLoaded({ home: { ...this.home()!, ...details } }));
            this.sync.triggerHomeReloadAll();
          }),
        ),
      ),
    );
  }

  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([buildSettingsHomePath(`details/${page}`)]);
  }

  /** The record goes back whole, so it is read once more. A page that is going cannot wait for that. */
  private readAgain(known: HomeDetails): Observable<HomeDetails> {
    const stored$ = this.homeService
      .loadHomeDetails(known.id)
      .pipe(map(detailsOf), this.errorModal.httpErrorModal(), whileBusy(this.isReading));
    return race(stored$, pageGoes$.pipe(map(() => known))).pipe(take(1));
  }
}
