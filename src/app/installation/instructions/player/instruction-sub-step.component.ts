/*
 * Draws the blocks of one sub-step in their given order, matching each block's contentType to the
 * component for it. Data only flows down into the blocks, except for 'UserInput': that block
 * shares the answers two-way, so a choice made there sets userInput here, and the model hands it
 * on to the parent.
 */
import { Component, input, model } from '@angular/core';
import { InstructionFlowStep, UserInput } from '../data/instruction-flow-step';
import {
  AlertBlockComponent,
  ConnectionPanelBlockComponent,
  DevicePropertyPanelBlockComponent,
  PictureBlockComponent,
  TextBlockComponent,
} from './content-blocks';
import { UserInputBlockComponent } from './user-input-block.component';

/** One page of a step. Blocks of a kind that this release does not know are left out. */
@Component({
  selector: 'app-instruction-sub-step',
  imports: [
    AlertBlockComponent,
    ConnectionPanelBlockComponent,
    DevicePropertyPanelBlockComponent,
    PictureBlockComponent,
    TextBlockComponent,
    UserInputBlockComponent,
  ],
  template: `
    @for (block of instructionFlowStep().contents; track block) {
      @switch (block.contentType) {
        @case ('Text') {
          <app-instruction-step-content-text [content]="block" />
        }
        @case ('Picture') {
          <app-instruction-step-content-picture [content]="block" />
        }
        @case ('UserInput') {
          <app-instruction-step-content-user-input [content]="block" [(userInput)]="userInput" />
        }
        @case ('Alert') {
          <app-instruction-step-content-alert [content]="block" />
        }
        @case ('ConnectionPanel') {
          <app-instruction-step-content-connection-panel [content]="block" />
        }
        @case ('DevicePropertyPanel') {
          <app-instruction-step-content-device-property-panel [content]="block" />
        }
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 16px;
      align-content: start;
    }
  `,
})
export class InstructionSubStepComponent {
  /**
   * Blocks are tracked by object identity. A sub-step that arrives as new objects, even with equal
   * contents, has its block components built anew.
   */
  readonly instructionFlowStep = input.required<InstructionFlowStep['subSteps'][number]>();
  /**
   * One record for all questions, keyed by inputKey, so several questions on a page write into the
   * same answers.
   */
  readonly userInput = model.required<UserInput>();
}
