import { Injectable, Type } from '@angular/core';
import { CanDeactivate, Route } from '@angular/router';

/** A page that may ask to be kept, for example because of unsaved input. */
export interface MayRefuseToBeLeft {
  canDeactivate(): boolean;
}

/** Pages without unsaved input have nothing to ask. */
export const mayBeLeft = (page: Partial<MayRefuseToBeLeft> | null | undefined): boolean =>
  page?.canDeactivate?.() ?? true;

@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<Partial<MayRefuseToBeLeft> | null> {
  canDeactivate(page: Partial<MayRefuseToBeLeft> | null): boolean {
    return mayBeLeft(page);
  }
}

type RouteOfPage<T> = Route & ({ component: Type<T> } | { loadComponent: () => Promise<Type<T>> });

/** A route whose page is asked before it is left. The compiler refuses a page that cannot answer. */
export const askedBeforeLeft = (route: RouteOfPage<MayRefuseToBeLeft>): Route => ({
  ...route,
  canDeactivate: [CanDeactivateGuard],
});
