import { Injectable } from '@angular/core';
import { WriteQueue } from './write-queue';

/** All that is asked about whether somebody is at home. */
@Injectable({ providedIn: 'root' })
export class PresenceQueue extends WriteQueue {}
