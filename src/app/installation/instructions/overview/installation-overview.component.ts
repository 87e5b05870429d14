import { Component, DestroyRef, OnInit, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { forkJoin, map, of } from 'rxjs';
import { Device } from '../../../core/devices/device';
import { isRadiatorThermostat, isTemperatureSensor } from '../../../core/devices/device-models';
import { Instruction, mainInstruction } from '../../../core/instructions/instruction';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { CatalogueId, CatalogueSystem, CompatibilityStatus } from '../data/catalogue-system';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationOverviewType, allYellowFlagsResolved, overviewType, overviewVerdict } from '../data/verdicts';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from './flow-screen.component';
import {
  ViewInstructionsComponent,
  ViewRadiatorThermostatInstructionsComponent,
  ViewTempSensorInstructionsComponent,
} from './instruction-views';
import { InstructionsRequireSupportComponent, ViewInstructionsNotReadyComponent } from './support-screens';

/** The first screen of the flow: the instructions are ready, or support has to help first. */
@Component({
  selector: 'app-installation-overview',
  imports: [
    FlowScreenComponent,
    InstructionsRequireSupportComponent,
    ViewInstructionsComponent,
    ViewInstructionsNotReadyComponent,
    ViewRadiatorThermostatInstructionsComponent,
    ViewTempSensorInstructionsComponent,
  ],
  templateUrl: './installation-overview.component.html',
})
export class InstallationOverviewComponent implements OnInit {
  private readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly stackRouter = inject(StackRouter);
  private readonly destroyRef = inject(DestroyRef);

  readonly device = input.required<Device>();
  readonly instructions = input.required<Instruction[] | undefined>();
  readonly showTempSensorOption = input(false);

  protected readonly Type = InstallationOverviewType;
  protected readonly isLoading = signal(true);
  protected readonly system = signal<CatalogueSystem | undefined>(undefined);
  protected readonly boiler = signal<CatalogueSystem | undefined>(undefined);
  protected readonly instruction = computed(() => mainInstruction(this.instructions()));
  protected readonly type = computed(() => overviewType(this.instruction(), this.verdict()));

  /** A system that fits by itself may not fit its boiler, so there is no verdict on half of a selection. */
  private readonly verdict = computed(() =>
    this.instruction()?.boiler && !this.boiler()
      ? CompatibilityStatus.Incompatible
      : overviewVerdict(this.system(), this.boiler(), this.device().deviceType),
  );

  ngOnInit(): void {
    const instruction = this.instruction();
    const { deviceType } = this.device();
    if (instruction?.system) this.loadSelection(instruction.system.id, instruction.boiler?.id);
    else if (instruction || isTemperatureSensor(deviceType) || isRadiatorThermostat(deviceType))
      this.isLoading.set(false);
    else this.leaveForInformation();
  }

  private loadSelection(systemId: CatalogueId, boilerId: CatalogueId | undefined): void {
    const load = (id: CatalogueId) => this.flow.loadSystem(id).pipe(map(({ data }) => data?.system ?? undefined));
    forkJoin([load(systemId), boilerId === undefined ? of(undefined) : load(boilerId)])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([system, boiler]) => {
        this.system.set(system);
        this.boiler.set(boiler);
        this.isLoading.set(false);
        const isResolved = allYellowFlagsResolved(this.instruction());
        if (boilerId === undefined) this.tracker.setSystemInfo(systemId, this.verdict(), isResolved);
        else this.tracker.setSystemInfoWithBoiler(systemId, boilerId, this.verdict(), isResolved);
      });
  }

  /** The information takes the overview's place, so that going back from it leaves the flow. */
  private leaveForInformation(): void {
    const stack = this.stackRouter;
    if (stack.active() && stack.getContext() === 'installation' && stack.canPopContext('installation'))
      stack.silentPopContext();
    this.flow.navigateToState('INFORMATION', true);
  }
}
