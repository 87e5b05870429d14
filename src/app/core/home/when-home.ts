import { Signal, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Home } from './home';
import { HomeFacade } from './home.facade';

/** Whether something holds for the current home; false until that is known. For injection contexts. */
export function whenHome(holds: (home: Home) => unknown): Signal<boolean> {
  const home = toSignal(inject(HomeFacade).home$);
  return computed(() => {
    const known = home();
    return !!known && !!holds(known);
  });
}
