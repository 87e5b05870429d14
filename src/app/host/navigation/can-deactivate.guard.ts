import { Injectable } from '@angular/core';
import { CanDeactivate } from '@angular/router';
import { Observable } from 'rxjs';

/** A page that may ask to be kept, for example because of unsaved input. */
export interface MayRefuseToBeLeft {
  canDeactivate?(): boolean | Observable<boolean>;
}

@Injectable({ providedIn: 'root' })
export class CanDeactivateGuard implements CanDeactivate<MayRefuseToBeLeft | null> {
  canDeactivate(page: MayRefuseToBeLeft | null): boolean | Observable<boolean> {
    return page?.canDeactivate?.() ?? true;
  }
}
