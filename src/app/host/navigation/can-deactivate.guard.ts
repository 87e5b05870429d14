import { Injectable } from '@angular/core';
import { CanDeactivate } from '@angular/router';

/** A page that may ask to be kept, for example because of unsaved input. */
export interface MayRefuseToBeLeft {
  canDeactivate?(): boolean;
}

@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<MayRefuseToBeLeft | null> {
  canDeactivate(page: MayRefuseToBeLeft | null): boolean {
    return page?.canDeactivate?.() ?? true;
  }
}
