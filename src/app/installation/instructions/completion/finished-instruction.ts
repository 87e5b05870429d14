import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Observable, map, of, switchMap, tap } from 'rxjs';
import { Instruction } from '../../../core/instructions/instruction';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstructionFacade } from '../data/instruction.facade';
import { InstallationFlowService } from '../flow/installation-flow.service';

/** The instruction that the address names, once its system is the flow's: the last screens depend on that system. */
export function injectFinishedInstruction(): Observable<Instruction | undefined> {
  const flow = inject(InstallationFlowService);
  const tracker = inject(InstallationDatadogRumService);
  const id = inject(ActivatedRoute).snapshot.queryParamMap.get('instructionId');
  if (!id) return of(undefined);

  return inject(InstructionFacade)
    .getInstructionById(id)
    .pipe(
      tap((instruction) => instruction && tracker.setInstructions(instruction)),
      switchMap((instruction) => {
        const systemId = instruction?.system?.id;
        if (systemId === undefined || String(flow.system()?.id) === String(systemId)) return of(instruction);
        return flow.loadSystem(systemId).pipe(
          tap(({ data }) => data?.system && flow.system.set(data.system)),
          map(() => instruction),
        );
      }),
    );
}
