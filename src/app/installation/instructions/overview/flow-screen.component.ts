import { Component, booleanAttribute, inject, input, output } from '@angular/core';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { InstallationFlowService } from '../flow/installation-flow.service';

/** The frame of the screens around the steps. Buttons, and what is marked `foot`, stand at its bottom. */
@Component({
  selector: 'app-flow-screen',
  imports: [LoadingSpinnerComponent, MessagePageComponent, ThemedImageDirective],
  template: `
    <app-message-page
      [leftButton]="hasBack() ? 'BACK' : undefined"
      [rightButton]="hasClose() ? 'CLOSE' : undefined"
      [heading]="loading() ? '' : heading()"
      (leftBtnClick)="back.emit()"
      (rightBtnClick)="closing.emit(); flow.closeFlow()"
    >
      <!-- Drawings follow the theme by themselves, bitmaps have a dark twin. -->
      @if (image().endsWith('.svg') && !loading()) {
        <img [alt]="imageAlt()" [src]="image()" />
      } @else if (image().endsWith('.png') && !loading()) {
        <img appThemedImage [alt]="imageAlt()" [src]="image()" />
      }
      @if (loading()) {
        <app-loading-spinner />
      } @else {
        <ng-content />
      }
      @if (!loading()) {
        <ng-container ngProjectAs="button[kivoButton]"><ng-content select="button[kivoButton], [foot]" /></ng-container>
      }
    </app-message-page>
  `,
  styleUrl: './flow-screen.component.css',
})
export class FlowScreenComponent {
  protected readonly flow = inject(InstallationFlowService);

  readonly heading = input('');
  readonly image = input('');
  readonly imageAlt = input('');
  readonly hasBack = input(false, { transform: booleanAttribute });
  readonly hasClose = input(true);
  /** A spinner stands in the place of everything but the header. */
  readonly loading = input(false);

  readonly back = output();
  /** The close button was pressed, and the flow is about to be left. */
  readonly closing = output();
}
