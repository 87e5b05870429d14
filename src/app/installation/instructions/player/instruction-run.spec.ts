import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { ActivatedRoute, convertToParamMap } from '@angular/router';
import { NEVER, defer, of } from 'rxjs';
import { DeviceFacade } from '../../../core/devices/device.facade';
import { HomeFacade } from '../../../core/home/home.facade';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstructionFlowStep } from '../data/instruction-flow-step';
import { WizoService } from '../data/wizo.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { InstructionRun } from './instruction-run.service';

it('skips no step when the backend is ahead, also where two steps share a title', () => {
  const steps = ['Switch off the power.', 'Open the cover.', 'Loosen the wires.'].map((text): InstructionFlowStep => ({
    description: 'Prepare',
    subSteps: [{ contents: [{ contentType: 'Text', text }] }],
  }));
  let position = 0;
  const wizo = {
    getCurrentInstructionFlowStep: () => of(steps[position]),
    traverseInstructionFlowToNextStep: () => defer(() => of(steps[++position])),
  };
  TestBed.configureTestingModule({
    providers: [
      InstructionRun,
      { provide: ActivatedRoute, useValue: { snapshot: { paramMap: convertToParamMap({ instructionId: 'i' }) } } },
      { provide: WizoService, useValue: wizo },
      { provide: InstallationFlowService, useValue: { states: { state: () => '' }, instructions: signal([]) } },
      { provide: DeviceFacade, useValue: {} },
      { provide: HomeFacade, useValue: { home$: NEVER } },
      { provide: InstallationDatadogRumService, useValue: { setFlowStepId: () => undefined } },
    ],
  });
  const run = TestBed.inject(InstructionRun);
  run.open(false);
  position = 1;
  run.next();
  expect(run.step()).toBe(steps[1]);
  run.next();
  expect(run.step()).toBe(steps[2]);
});
