/*
 * Reads and changes the flow temperature settings through one of two backends, between which the
 * base class `LineSwitch` decides. Both deliver the same type of settings, but they differ in the
 * address and in the verb for a change: PATCH below 'wendoHome', PUT below 'home'. Callers use the
 * exported service and need not know which one answers.
 */
import { Injectable, inject } from '@angular/core';
import { Observable } from 'rxjs';
import { RestClient } from '../../../core/http/rest-client.service';
import { LineSwitch } from '../../../core/home/line-switch';

export interface FlowTemperatureOptimizationSettings {
  /**
   * The state service treats null and an absent field alike, as no maximum.
   */
  maxFlowTemperature?: number | null;
  maxFlowTemperatureConstraints: { min: number; max: number };
  /** The automatic adaptation, with the maximum that the weather calls for at present. */
  autoAdaptation?: { enabled?: boolean; maxFlowTemperature?: number | null };
  hasMultipleBoilerControlDevices: boolean;
}

/**
 * What both backends must offer. `change` is the part of the settings built by the setters below,
 * so a backend passes it on without knowing its fields.
 */
interface FlowTemperatureApi {
  getSettings(): Observable<FlowTemperatureOptimizationSettings>;
  update(change: object): Observable<unknown>;
}

const NAME = 'flowTemperatureOptimization';

@Injectable({ providedIn: 'root' })
class LumoFlowTemperatureOptimizationApiService implements FlowTemperatureApi {
  private readonly rest = inject(RestClient);

  getSettings(): Observable<FlowTemperatureOptimizationSettings> {
    return this.rest.get('wendoHome', ['settings', NAME], { dialog: true });
  }

  update(change: object): Observable<unknown> {
    return this.rest.patch('wendoHome', ['settings', NAME], change, { dialog: true });
  }
}

@Injectable({ providedIn: 'root' })
class ClassicFlowTemperatureOptimizationApiService implements FlowTemperatureApi {
  private readonly rest = inject(RestClient);

  getSettings(): Observable<FlowTemperatureOptimizationSettings> {
    return this.rest.get('home', [NAME], { dialog: true });
  }

  update(change: object): Observable<unknown> {
    return this.rest.put('home', [NAME], change, { dialog: true });
  }
}

@Injectable({ providedIn: 'root' })
export class FlowTemperatureOptimizationService extends LineSwitch<FlowTemperatureApi> {
  constructor() {
    super(
      'FlowTemperatureOptimizationService',
      LumoFlowTemperatureOptimizationApiService,
      ClassicFlowTemperatureOptimizationApiService,
    );
  }

  getSettings(): Observable<FlowTemperatureOptimizationSettings> {
    return this.ask((api) => api.getSettings());
  }

  /**
   * Null has to stay null in the body. JSON keeps it but drops a field that is undefined, and the
   * choice of no maximum would be lost.
   */
  setMaximumFlowTemperature(maxFlowTemperature: number | null): Observable<unknown> {
    return this.api.update({ maxFlowTemperature });
  }

  /**
   * Nested in the same way as in the settings, but without the adjusted maximum, which is only
   * read.
   */
  setAutoAdaptation(enabled: boolean): Observable<unknown> {
    return this.api.update({ autoAdaptation: { enabled } });
  }
}
