import { InjectionToken, Signal, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Observable, filter, map } from 'rxjs';
import { Home, hasSorvo, isLumoHome } from '../home/home';
import { HomeFacade } from '../home/home.facade';
import { IS_LINE_LUMO } from '../home/is-line-lumo';

/** On Lumo homes the subscription is called Velino. */
export const VELINO_AVAILABLE = new InjectionToken<Observable<boolean>>('VELINO_AVAILABLE', {
  providedIn: 'root',
  factory: () => inject(IS_LINE_LUMO),
});

/** The subscription's name in this home; nothing before the home is known. For injection contexts. */
export const assistDisplayName = (source = VELINO_AVAILABLE): Signal<'Velino' | 'Sorvo' | undefined> =>
  toSignal(inject(source).pipe(map((isVelino) => (isVelino ? 'Velino' : 'Sorvo'))));

const ofHome =
  (test: (home: Home) => boolean) =>
  (homeFacade = inject(HomeFacade)): Observable<boolean> =>
    homeFacade.home$.pipe(
      filter((home) => !!home),
      map(test),
    );

const hasFreeFeatures = ({ skills }: Home): boolean => skills.includes('PRE_2025_FREE_FEATURES');

export const homeHasSorvo = ofHome(hasSorvo);
export const homeHasPre2025FreeFeatures = ofHome(hasFreeFeatures);
export const homeHasSorvoOrFreeFeatures = ofHome((home) => hasSorvo(home) || hasFreeFeatures(home));
export const homeHasVelino = ofHome((home) => hasSorvo(home) && isLumoHome(home));

export const homeHasSorvoSignal = (): Signal<boolean | undefined> => toSignal(homeHasSorvo());
export const homeHasPre2025FreeFeaturesSignal = (): Signal<boolean | undefined> =>
  toSignal(homeHasPre2025FreeFeatures());
export const homeHasVelinoSignal = (): Signal<boolean | undefined> => toSignal(homeHasVelino());
