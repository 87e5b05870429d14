import { Component, DestroyRef, OnInit, computed, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { forkJoin, of } from 'rxjs';
import { Device } from '../../../core/devices/device';
import { isRadiatorThermostat, isTemperatureSensor } from '../../../core/devices/device-models';
import { mainInstruction } from '../../../core/instructions/instruction';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { CatalogueId, CatalogueSystem, CompatibilityStatus } from '../data/catalogue-system';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { SystemResult, hasFailed } from '../data/system-search.service';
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
  readonly showTempSensorOption = input(false);

  protected readonly Type = InstallationOverviewType;
  protected readonly state = signal<'loading' | 'loaded' | 'failed'>('loading');
  protected readonly system = signal<CatalogueSystem | undefined>(undefined);
  protected readonly boiler = signal<CatalogueSystem | undefined>(undefined);
  protected readonly instruction = computed(() => mainInstruction(this.flow.instructions()));
  protected readonly type = computed(() => overviewType(this.instruction(), this.verdict()));

  /** A system that fits by itself may not fit its boiler, so there is no verdict on half of a selection. */
  private readonly verdict = computed(() =>
    this.instruction()?.boiler && !this.boiler()
      ? CompatibilityStatus.Incompatible
      : overviewVerdict(this.system(), this.boiler(), this.device().deviceType),
  );

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    this.state.set('loading');
    this.flow
      .knownInstructions()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((instructions) => {
        const instruction = this.instruction();
        const { deviceType } = this.device();
        if (!instructions) this.state.set('failed');
        else if (instruction?.system) this.loadSelection(instruction.system.id, instruction.boiler?.id);
        else if (instruction || isTemperatureSensor(deviceType) || isRadiatorThermostat(deviceType))
          this.state.set('loaded');
        else this.leaveForInformation();
      });
  }

  private loadSelection(systemId: CatalogueId, boilerId: CatalogueId | undefined): void {
    const boiler$ = boilerId === undefined ? of<SystemResult>({}) : this.flow.loadSystem(boilerId);
    forkJoin([this.flow.loadSystem(systemId), boiler$])
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(([system, boiler]) => {
        // A request that has failed says nothing about the compatibility.
        if (hasFailed(system) || hasFailed(boiler)) return this.state.set('failed');
        this.system.set(system.data?.system ?? undefined);
        this.boiler.set(boiler.data?.system ?? undefined);
        this.state.set('loaded');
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
