import { Injectable, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CanActivateFn, ResolveFn } from '@angular/router';
import { catchError, firstValueFrom, of, switchMap } from 'rxjs';
import { RoomsAndDevicesFacade } from '../../core/devices/rooms-and-devices.facade';
import { Installation } from '../../core/home/home';
import { HomeService } from '../../core/home/home.service';
import { IS_LINE_LUMO } from '../../core/home/is-line-lumo';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { StackRouter } from '../../host/navigation/stack-router.service';

/** Loads the overview for all pages of rooms and devices, and knows how that went. */
@Injectable({ providedIn: 'root' })
export class OverviewLoader {
  private readonly facade = inject(RoomsAndDevicesFacade);
  private readonly running = signal<Promise<boolean> | undefined>(undefined);

  readonly overview = toSignal(this.facade.overview$);
  readonly loading = computed(() => !!this.running());
  /** True when there is no overview to show, and none on its way. */
  readonly failed = computed(() => !this.overview() && !this.loading());

  /** Resolves with whether a new overview arrived. A failure opens the error dialog. */
  load(useExistingData = true): Promise<boolean> {
    this.facade.listenForZoneChanges();
    const load: Promise<boolean> = firstValueFrom(this.facade.loadOverview(useExistingData)).finally(() => {
      if (this.running() === load) this.running.set(undefined);
    });
    this.running.set(load);
    return load;
  }

  /** Resolves, once no load runs, with whether there is an overview. */
  async settled(): Promise<boolean> {
    await this.running();
    return !!this.overview();
  }
}

/** Starts the load without waiting for it, so that the page can show its frame meanwhile. */
export const startOverviewLoad: CanActivateFn = () => {
  void inject(OverviewLoader).load();
  return true;
};

/** For routes whose resolvers read the overview. Without one the list opens, which offers another try. */
export const overviewLoadedGuard: CanActivateFn = async () => {
  const stackRouter = inject(StackRouter);
  const list = inject(NavigationHelper).roomsAndDevicesSettingsPath();
  return (await inject(OverviewLoader).settled()) || stackRouter.replaceInsideGuardAndRedirect([list]);
};

/** Only classic homes have installations. The page opens without them, too. */
export const installationsResolver: ResolveFn<Installation[]> = () => {
  const homeService = inject(HomeService);
  return inject(IS_LINE_LUMO).pipe(
    switchMap((isLumo) => (isLumo ? of([]) : homeService.loadInstallations())),
    catchError(() => of([])),
  );
};
