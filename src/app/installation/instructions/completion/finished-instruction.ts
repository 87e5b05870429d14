import { inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Observable, defer, map, of, switchMap, tap } from 'rxjs';
import { Instruction } from '../../../core/instructions/instruction';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstructionFacade } from '../data/instruction.facade';
import { hasFailed } from '../data/system-search.service';
import { InstallationFlowService } from '../flow/installation-flow.service';

/**
 * The instruction that the address names, once its system is the flow's: the last screens depend on that system. Gives
 * null when a failed request leaves open whether bridging is needed. Subscribing again tries again.
 */
export function injectFinishedInstruction(): Observable<Instruction | undefined | null> {
  const flow = inject(InstallationFlowService);
  const facade = inject(InstructionFacade);
  const tracker = inject(InstallationDatadogRumService);
  const id = inject(ActivatedRoute).snapshot.queryParamMap.get('instructionId');
  if (!id) return of(undefined);

  return defer(() => flow.knownInstructions()).pipe(
    switchMap((known) => (known ? facade.getInstructionById(id) : of(null))),
    tap((instruction) => instruction && tracker.setInstructions(instruction)),
    switchMap((instruction) => {
      const systemId = instruction?.system?.id;
      if (systemId === undefined || String(flow.system()?.id) === String(systemId)) return of(instruction);
      const mayNeedBridging = flow.isBoilerDevice() && instruction?.instructionType === 'DEFAULT';
      return flow.loadSystem(systemId).pipe(
        // The flow may hold a later pick that was never confirmed.
        tap(({ data }) => flow.system.set(data?.system ?? null)),
        map((result) => (hasFailed(result) && mayNeedBridging ? null : instruction)),
      );
    }),
  );
}
