import { Injectable } from '@angular/core';

/** Leaves the application for another address. */
@Injectable({ providedIn: 'root' })
export class PageLocation {
  load(address: string): void {
    location.href = address;
  }
}
