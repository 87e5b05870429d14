import { Injectable } from '@angular/core';
import { WriteQueue } from './write-queue';

/** A quick action never makes way for the change of a single room, even if the home has only one. */
export const QUICK_ACTION = 'quick action';
/** Nor does the end of the pause for an open window, which a new temperature would not end. */
export const OPEN_WINDOW = 'open window';

/** All that is asked about what rooms do, whichever client sends it. The parts are the ids of the rooms, and names. */
@Injectable({ providedIn: 'root' })
export class RoomQueue extends WriteQueue {}
