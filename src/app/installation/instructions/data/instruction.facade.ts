import { Injectable, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { Observable, filter, map, of, switchMap, tap } from 'rxjs';
import { AppLogger } from '../../../base/diagnostics/app-logger';
import { AccountService } from '../../../core/account/account.service';
import { isRadiatorThermostat, isTemperatureSensor } from '../../../core/devices/device-models';
import { Instruction } from '../../../core/instructions/instruction';
import { InstructionActions } from '../../../core/instructions/instruction.actions';
import { selectInstructionById, selectInstructions } from '../../../core/instructions/instruction.slice';
import { WizoService } from './wizo.service';

/** The instructions of the device that is being installed. */
@Injectable({ providedIn: 'root' })
export class InstructionFacade {
  private readonly store = inject(Store);
  private readonly account = inject(AccountService);
  private readonly wizo = inject(WizoService);

  getInstructionById(id: string): Observable<Instruction | undefined> {
    return this.store.select(selectInstructionById(id));
  }

  /** A failure gives null: an empty list would tell the user to choose their heating system again. */
  loadInstructions(serial: string): Observable<Instruction[] | null> {
    return this.wizo.getInstructions(serial).pipe(
      switchMap((instructions) => {
        // A list that could not be read may hold instructions, and creating new ones would overwrite their progress.
        if (!instructions) return of(this.none(`Could not get device ${serial} instructions`));
        return instructions.length ? of(instructions) : this.createMountingInstructions(serial);
      }),
      tap((instructions) =>
        this.store.dispatch(InstructionActions.allDataLoaded({ instructions: instructions ?? [] })),
      ),
    );
  }

  /** Devices without wires need no choice of a heating system. */
  private createMountingInstructions(serial: string): Observable<Instruction[] | null> {
    const asList = (kind: string) =>
      map((created: Instruction | null) =>
        created ? [created] : this.none(`Could not create ${kind} instructions for device ${serial}`),
      );
    if (isTemperatureSensor(serial))
      return this.wizo.createOrUpdateTemperatureSensorInstructions(serial).pipe(asList('temperature sensor'));
    if (isRadiatorThermostat(serial))
      return this.wizo.createOrUpdateRadiatorThermostInstructions(serial).pipe(asList('radiator thermostat'));
    return of([]);
  }

  private none(problem: string): null {
    AppLogger.log('InstructionFacade', `${problem} in home ${this.account.homeId}`)();
    return null;
  }

  // Nothing uses what follows. It completes what is offered here.

  readonly instructions$ = this.store.select(selectInstructions).pipe(filter((instructions) => !!instructions));
}
