import { inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { Observable, filter, map, tap } from 'rxjs';
import { WebViewSyncService } from '../../background/web-view-life/web-view-sync.service';
import { Home, HomeDetails } from '../../core/home/home';
import { HomeActions } from '../../core/home/home.actions';
import { HomeFacade } from '../../core/home/home.facade';
import { selectHome } from '../../core/home/home.slice';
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
  private readonly stackRouter = inject(StackRouter);
  private readonly sync = inject(WebViewSyncService);
  private readonly store = inject(Store);
  private readonly home = this.store.selectSignal(selectHome);

  protected readonly homeDetails$ = this.homeFacade.home$.pipe(
    filter((home) => !!home),
    map(detailsOf),
  );
  protected readonly homeDetails = toSignal(this.homeDetails$, { initialValue: null });
  protected readonly isLoading = toSignal(this.homeFacade.homeIsLoading$, { initialValue: false });
  protected readonly hasFailed = toSignal(this.homeFacade.hasHomeLoadFailed$, { initialValue: false });

  protected updateHome(changes: Partial<HomeDetails>): Observable<boolean> {
    return this.homeFacade.updateHome({ ...this.homeDetails()!, ...changes }).pipe(
      tap((isSaved) => {
        if (!isSaved) return;
        // The reload that follows a save may fail, and the next page would then send the old details back.
        this.store.dispatch(HomeActions.dataLoaded({ home: { ...this.home()!, ...changes } }));
        this.sync.triggerHomeReloadAll();
      }),
    );
  }

  protected open(page: string): void {
    void this.stackRouter.pushRouteIfActive([buildSettingsHomePath(`details/${page}`)]);
  }
}
