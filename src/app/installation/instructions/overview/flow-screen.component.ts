import { Component, booleanAttribute, computed, inject, input, output } from '@angular/core';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { InstallationFlowService } from '../flow/installation-flow.service';

const FAILURE = {
  heading: $localize`The instructions could not be loaded`,
  image: 'assets/images/common/something-went-wrong.svg',
};

/** The frame of the verdicts and of the screens around the steps. Buttons, and what is marked `foot`, stand at its bottom. */
@Component({
  selector: 'app-flow-screen',
  imports: [ButtonComponent, LoadingSpinnerComponent, MessagePageComponent, ThemedImageDirective],
  template: `
    <app-message-page
      [leftButton]="hasBack() ? 'BACK' : undefined"
      [rightButton]="hasClose() ? 'CLOSE' : undefined"
      [heading]="shown().heading"
      [isLoading]="flow.isSubmitting()"
      (leftBtnClick)="back.emit()"
      (rightBtnClick)="closing.emit(); flow.closeFlow()"
    >
      <!-- Drawings follow the theme by themselves, and large products stand on any ground. Other bitmaps have a dark twin. -->
      @if (isForBothThemes(shown().image)) {
        <img [alt]="imageAlt()" [src]="shown().image" />
      } @else if (shown().image.endsWith('.png')) {
        <img appThemedImage [alt]="imageAlt()" [src]="shown().image" />
      }
      @if (failed()) {
        <p role="alert" i18n>Keep the power switched off while any wires are exposed.</p>
      } @else if (loading()) {
        <app-loading-spinner />
      } @else {
        <ng-content />
      }
      @if (failed()) {
        <ng-container ngProjectAs="button[kivoButton]">
          <button type="button" kivoButton i18n (click)="retry.emit()">Try again</button>
          <ng-content select="[afterFailure]" />
        </ng-container>
      } @else if (!loading()) {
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
  /** The offer to try again stands there, followed by what is marked `afterFailure`. */
  readonly failed = input(false);

  readonly back = output();
  /** The close button was pressed, and the flow is about to be left. */
  readonly closing = output();
  readonly retry = output();

  protected readonly isForBothThemes = (image: string): boolean => /\.svg$|\/add-device\//.test(image);
  protected readonly shown = computed(() => {
    if (this.failed()) return FAILURE;
    return this.loading() ? { heading: '', image: '' } : { heading: this.heading(), image: this.image() };
  });
}
