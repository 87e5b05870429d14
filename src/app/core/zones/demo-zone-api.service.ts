/*
 * Answers zone requests from memory, without a network. One array of states, built with the
 * service, is shared by the methods: overlay calls change it and then recompute the heating power,
 * and loads read from it. Callers receive copies, so what they do to a result does not reach the
 * stored states.
 */
import { Injectable } from '@angular/core';
import { addHours } from 'date-fns';
import { Observable, defer, map, of, timer } from 'rxjs';
import { clamp } from '../../base/values';
import { DEMO_HOME_STATE } from '../home/demo-home';
import { HomeState } from '../home/home';
import { DEMO_CAPABILITIES, DEMO_ZONES, demoDefaultSetting, demoZoneStates } from './demo-zones';
import { Overlay, Zone, ZoneCapabilities, ZoneState } from './zone';

const HOUR_IN_SECONDS = 3600;

/** Plays the main backend for the demo home. Changes last until the page is reloaded. */
@Injectable({ providedIn: 'root' })
export class DemoZoneApiService {
  private readonly states = demoZoneStates(new Date());

  loadHomeState(): Observable<HomeState> {
    return of({ ...DEMO_HOME_STATE });
  }

  loadZoneList(): Observable<Zone[]> {
    return of(structuredClone(DEMO_ZONES));
  }

  loadZoneCapabilities(zoneId: number): Observable<ZoneCapabilities> {
    return of(structuredClone(DEMO_CAPABILITIES[zoneId]));
  }

  /** The states are those of the end of the wait: the visitor may change one during it. */
  loadAllZoneStates(): Observable<ZoneState[]> {
    // Reads the array after the wait, not at the call. cloneZoneState can be passed unbound
    // because it uses no instance, as its void this declares.
    return timer(200).pipe(map(() => this.states.map(this.cloneZoneState)));
  }

  loadZoneState(zoneId: number): Observable<ZoneState> {
    // defer runs the body on each subscription, so a call without a subscriber does nothing, and
    // an unknown zone arrives as an error of the stream instead of an exception at the call.
    return defer(() => {
      const state = this.stateOf(zoneId);
      state.zoneStateResolvedTimestamp = new Date();
      return of(this.cloneZoneState(state));
    });
  }

  /** Every manual control of the demo ends after an hour. */
  updateOverlay(zoneId: number, { setting }: Overlay): Observable<Overlay> {
    return defer(() => {
      // The caller's termination is ignored. The setting is cloned, so that later changes by the
      // caller do not reach the stored state.
      const overlay: Overlay = {
        setting: structuredClone(setting),
        termination: {
          type: 'TIMER',
          typeSkillBasedApp: 'TIMER',
          durationInSeconds: HOUR_IN_SECONDS,
          remainingTimeInSeconds: HOUR_IN_SECONDS,
          projectedExpiry: addHours(new Date(), 1).toISOString(),
        },
      };
      // Has to come before the calculation, which reads the new setting from the state.
      Object.assign(this.stateOf(zoneId), { overlay, setting: overlay.setting });
      this.calculateHeatingPower(zoneId);
      return of(structuredClone(overlay));
    });
  }

  cancelOverlay(zoneId: number): Observable<unknown> {
    return defer(() => {
      // The default is built anew on each call, so zones and calls share no setting object.
      Object.assign(this.stateOf(zoneId), { overlay: null, setting: demoDefaultSetting(zoneId) });
      this.calculateHeatingPower(zoneId);
      return of(undefined);
    });
  }

  private stateOf(zoneId: number): ZoneState {
    const state = this.states.find(({ id }) => id === zoneId);
    if (!state) throw new Error(`The demo home has no zone ${zoneId}`);
    return state;
  }

  private cloneZoneState(this: void, state: ZoneState): ZoneState {
    return structuredClone(state);
  }

  /**
   * Each missing degree counts 30 percent, held between 0 and 100: 22 wanted at 19.8 measured
   * gives 66, and from about 3.4 missing degrees it is 100. Absent temperatures count as 0.
   */
  private calculateHeatingPower(zoneId: number): void {
    const state = this.stateOf(zoneId);
    const { type, power, temperature } = state.setting;
    // Hot water has no heating power, so its activity data stay as they are.
    if (type !== 'HEATING') return;
    const missing = (temperature?.value ?? 0) - (state.sensorDataPoints?.insideTemperature?.value ?? 0);
    const percentage = power === 'OFF' ? 0 : clamp(30 * missing, 0, 100);
    state.activityDataPoints = { heatingPower: { percentage } };
  }
}
