import { Component, DestroyRef, booleanAttribute, inject, input, output, signal } from '@angular/core';
import { DataDogService } from '../../../background/monitoring/data-dog.service';
import { Instruction } from '../../../core/instructions/instruction';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from './flow-screen.component';

const PROFESSIONAL_MANUALS = 'https://www.kivo.example/professional-manuals';

/** Asks support to finish an instruction, or without one to review the compatibility. */
@Component({
  selector: 'app-support-request',
  imports: [ButtonComponent, ExternalLinkDirective, FlowScreenComponent],
  templateUrl: './support-request.component.html',
  styleUrl: './screen-content.css',
  styles: `
    [role='alert'] {
      font: var(--kvd-text-caption);
      color: var(--color-error);
      text-align: center;
    }
  `,
})
export class SupportRequestComponent {
  private readonly flow = inject(InstallationFlowService);
  private readonly monitoring = inject(DataDogService);
  private readonly destroyRef = inject(DestroyRef);

  readonly unfinished = input<Instruction>();
  readonly hasSelection = input(true);
  readonly hasBack = input(false, { transform: booleanAttribute });
  readonly back = output();
  readonly changeSelection = output();

  protected readonly manuals = PROFESSIONAL_MANUALS;
  protected readonly state = signal<'unsent' | 'sending' | 'failed'>('unsent');

  protected send(): void {
    if (this.state() === 'sending') return;
    this.state.set('sending');
    const instruction = this.unfinished();
    this.monitoring.addAction(instruction ? 'createInstructionsRequestTicket' : 'createSupportTicket');
    const ticket$ = instruction
      ? this.flow.createInstructionsRequestTicket(instruction.device.serialNo, instruction.id)
      : this.flow.createCompatibilityReviewTicket();
    // The request goes on when the user leaves.
    ticket$.subscribe((isAccepted) => {
      if (!isAccepted) this.state.set('failed');
      else if (!this.destroyRef.destroyed) this.flow.navigateToState('COMPATIBILITY_TICKET_CREATED');
    });
  }
}
