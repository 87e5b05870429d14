import { Injectable, signal } from '@angular/core';

/** Lets the forms of a panel tell it that closing would throw input away. */
@Injectable()
export class UnsavedEdits {
  readonly hasUnsavedChanges = signal(false);
}
