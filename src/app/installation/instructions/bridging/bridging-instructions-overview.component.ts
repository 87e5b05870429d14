/*
 * Loads what is known about bridging and then shows the ready view, the not-ready view or a way to
 * the information screen. load() waits for the flow's instructions, and loadBridgedSystem() then
 * fetches the system named by the bridging instruction. The flow holds the instructions, while the
 * signals here hold only the system and the progress of loading.
 */
import { Component, DestroyRef, OnInit, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { bridgingInstruction } from '../../../core/instructions/instruction';
import { CatalogueSystem } from '../data/catalogue-system';
import { InstallationDatadogRumService } from '../data/installation-datadog-rum.service';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { BridgingInstructionsNotReadyComponent, BridgingInstructionsReadyComponent } from './bridging-views';

@Component({
  selector: 'app-bridging-instructions-overview',
  imports: [BridgingInstructionsNotReadyComponent, BridgingInstructionsReadyComponent, FlowScreenComponent],
  template: `
    @let shown = instruction();
    @if (!shown || isLoading()) {
      <app-flow-screen
        hasBack
        [loading]="true"
        [failed]="hasFailed()"
        (retry)="load()"
        (back)="flow.navigateToState('OVERVIEW')"
      />
    } @else if (shown.status === 'READY') {
      <app-bridging-instructions-ready [instruction]="shown" [system]="system()" />
    } @else {
      <app-bridging-instructions-not-ready [instruction]="shown" />
    }
  `,
})
export class BridgingInstructionsOverviewComponent implements OnInit {
  protected readonly flow = inject(InstallationFlowService);
  private readonly tracker = inject(InstallationDatadogRumService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly instruction = computed(() => bridgingInstruction(this.flow.instructions()));
  protected readonly system = signal<CatalogueSystem | undefined>(undefined);
  /**
   * Turns false only when loadSystem answers. After a failure it stays true, which keeps the first
   * branch of the template, the one with the retry, on screen.
   */
  protected readonly isLoading = signal(true);
  protected readonly hasFailed = signal(false);

  ngOnInit(): void {
    this.load();
  }

  protected load(): void {
    // Clears the failure of the previous attempt, so a retry shows the loading state again.
    this.hasFailed.set(false);
    this.flow
      .knownInstructions()
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((instructions) => (instructions ? this.loadBridgedSystem() : this.hasFailed.set(true)));
  }

  /** The system only fills the card, so the instructions are offered without it, too. */
  private loadBridgedSystem(): void {
    // Read from the flow's signal and not from the emitted list, so this must run after
    // knownInstructions() has answered. Without a bridging system there is nothing to show, and
    // the flow moves on to the information screen.
    const bridged = this.instruction()?.system;
    if (!bridged) return this.flow.navigateToState('BRIDGING_INFORMATION', true);
    this.flow
      .loadSystem(bridged.id)
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ data }) => {
        // Comes before the check for data, otherwise an answer without a system would leave the
        // screen loading.
        this.isLoading.set(false);
        if (!data?.system) return;
        this.system.set(data.system);
        this.tracker.setBridgeModelId(data.system.id);
      });
  }
}
