import { Observable, map, timer } from 'rxjs';

const SWITCH_TRAVEL_MS = 300;

/** A phone can refuse before the screen is drawn again. A switch must have shown its new side in order to return. */
export const refused = (): Observable<false> => timer(SWITCH_TRAVEL_MS).pipe(map(() => false));
