/*
 * Reads and writes the heating system at the main backend, and derives from the store and the
 * home's devices what can be shown or asked. Replies are not kept here: loads and writes only
 * return observables, and the derived streams change when the store or the devices do. Loads and
 * both kinds of answer pass through one queue.
 */
import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, combineLatest, distinctUntilChanged, map } from 'rxjs';
import { DeviceFacade } from '../devices/device.facade';
import { RestClient } from '../http/rest-client.service';
import { WriteQueue } from '../queues/write-queue';
import { BoilerInfo, HeatingSystemInfo } from './care';
import { HeatingFacts, questionAboutHeatingSystem, showsGenericHeatingImage } from './heating-system-facts';
import { selectBoiler, selectUnderfloorHeating } from './tendra.slice';

/** What the main backend knows of the home's heating system, and what follows from that. */
@Injectable({ providedIn: 'root' })
export class HeatingSystemService {
  private readonly rest = inject(RestClient);
  private readonly store = inject(Store);
  private readonly devices = inject(DeviceFacade);
  private readonly queue = new WriteQueue();

  /**
   * Gives nothing until each source has emitted once. A missing device list counts as empty. The
   * fields below call fact() while the object is being built, so this one must stay above them.
   */
  private readonly facts$: Observable<HeatingFacts> = combineLatest({
    boiler: this.store.select(selectBoiler),
    underfloorHeating: this.store.select(selectUnderfloorHeating),
    hasQnl: this.devices.qnlDevices$.pipe(map((devices) => !!devices?.length)),
    hasYeOrBz: combineLatest([this.devices.yeDevices$, this.devices.bzDevices$]).pipe(
      map((families) => families.some((devices) => devices?.length)),
    ),
  });

  /** The home has a radiator thermostat. */
  readonly hasQnl$ = this.fact(({ hasQnl }) => hasQnl);
  /**
   * An unanswered question counts as no here; questionAboutHeatingSystem$ tells the two apart.
   */
  readonly hasBoiler$ = this.fact(({ boiler }) => !!boiler?.present);
  readonly hasUnderfloorHeating$ = this.fact(({ underfloorHeating }) => !!underfloorHeating?.present);
  readonly showGenericHeatingImage$ = this.fact(showsGenericHeatingImage);
  /** Asks for the boiler also while the heating system has not been loaded. */
  readonly questionAboutHeatingSystem$ = this.fact(questionAboutHeatingSystem);

  loadHeatingSystemInfo(): Observable<HeatingSystemInfo> {
    // A reply without a boiler gets an empty one, because the effect takes present and id out of
    // it unchecked.
    return this.queue
      .readForPage(this.rest.get<Partial<HeatingSystemInfo>>('home', ['heatingSystem']))
      .pipe(map((info) => ({ ...info, boiler: info.boiler ?? {} })));
  }

  updateBoilerInfo(info: BoilerInfo): Observable<unknown> {
    return this.queue.replace(this.rest.put('home', ['heatingSystem', 'boiler'], info, { dialog: true }), ['boiler']);
  }

  updateUnderfloorHeatingPresence(present: boolean): Observable<unknown> {
    // Of the quick answers false, false, true, the first is sent, the second is dropped, and the
    // third follows once the first is answered.
    return this.queue.replace(
      this.rest.put('home', ['heatingSystem', 'underfloorHeating'], { present }, { dialog: true }),
      ['underfloor heating'],
    );
  }

  submitFakeDoorFeedback(feedback: Record<string, unknown>): Observable<unknown> {
    const options = { dialog: true, creates: true };
    return this.rest.post('home', ['heatingSystem', 'fakeDoorFeedback'], feedback, options);
  }

  /**
   * Repeats are found by identity, so read should return a primitive: an object built anew would
   * pass each time.
   */
  private fact<T>(read: (facts: HeatingFacts) => T): Observable<T> {
    return this.facts$.pipe(map(read), distinctUntilChanged());
  }

  // Nothing uses what follows. It completes what is offered here.

  /** The home has a temperature sensor or a wall thermostat. */
  readonly hasYeOrBz$ = this.fact(({ hasYeOrBz }) => hasYeOrBz);
}
