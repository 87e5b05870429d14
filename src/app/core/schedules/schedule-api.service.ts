/*
 * Offers callers one entry to the schedule operations, and hands the base class the two
 * implementations of `ScheduleApi` that it has to choose from, one per product line.
 */
import { Injectable } from '@angular/core';
import { LineSwitch } from '../home/line-switch';
import { ScheduleApi } from './schedule-api';
import { SchedulePlexaService } from './schedule-plexa.service';
import { ScheduleWendoService } from './schedule-wendo.service';

/** The schedules of the current home's rooms: `scheduleApiService.api.loadScheduleDataForRoom(1)`. */
@Injectable({ providedIn: 'root' })
export class ScheduleApiService extends LineSwitch<ScheduleApi> {
  constructor() {
    super('ScheduleApiService', ScheduleWendoService, SchedulePlexaService);
  }
}
