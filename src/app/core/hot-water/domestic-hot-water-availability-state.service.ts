import { Injectable, inject, signal } from '@angular/core';
import { Observable, Subject, Subscription, of, shareReplay, switchMap, take } from 'rxjs';
import { IS_LINE_LUMO } from '../home/is-line-lumo';
import { DhwApiService } from './dhw-api.service';
import { DhwInterfaceType, hasHotWater } from './hot-water';

/** Whether the home has hot water of its own, and of which kind. Classic homes are never asked. */
@Injectable({ providedIn: 'root' })
export class DomesticHotWaterAvailabilityStateService {
  private readonly api = inject(DhwApiService);
  private readonly isLineLumo$ = inject(IS_LINE_LUMO);
  private readonly available = new Subject<boolean>();
  private readonly loadedType = signal<DhwInterfaceType | undefined>(undefined);
  private load?: Subscription;

  /** Emits after each load, and nothing to those who subscribe later. */
  readonly hotWaterAvailable$ = this.available.asObservable();

  /** Undefined before the first load. Signals and templates that read the type follow it. */
  get interfaceType(): DhwInterfaceType | undefined {
    return this.loadedType();
  }

  loadData(): Observable<DhwInterfaceType> {
    this.load?.unsubscribe();
    const type$ = this.isLineLumo$.pipe(
      switchMap((isLumo) => (isLumo ? this.api.getDomesticHotWater() : of<DhwInterfaceType>('NONE'))),
      take(1),
      shareReplay({ bufferSize: 1, refCount: true }),
    );
    this.load = type$.subscribe({
      next: (type) => {
        this.loadedType.set(type);
        this.available.next(hasHotWater(type));
      },
      // The caller gets the same error and deals with it.
      error: () => undefined,
    });
    return type$;
  }
}
