import { Component, input, output } from '@angular/core';
import { HeatPumpHeatingDetails } from '../../../core/heat-pump/heat-pump';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';

/** Names what takes over: load shifting that manual control has interrupted, or else the schedule. */
@Component({
  selector: 'app-heat-pump-heating-resume-button',
  imports: [ButtonComponent, SvgSymbolDirective],
  template: `
    <button kivoButton type="button" [disabled]="disabled()" (click)="resume.emit()">
      @if (heatingDetails().loadShiftingTermination && !heatingDetails().loadShiftingActive) {
        <svg appSvgSymbol="equira-hp" appSvgSize="20px" aria-hidden="true"></svg>
        <span i18n>Resume Equira</span>
      } @else {
        <svg appSvgSymbol="smart-schedule-resume" appSvgSize="20px" aria-hidden="true"></svg>
        <span i18n>Resume Schedule</span>
      }
    </button>
  `,
})
export class HeatPumpHeatingResumeButtonComponent {
  readonly heatingDetails = input.required<HeatPumpHeatingDetails>();
  readonly disabled = input(false);
  // eslint-disable-next-line @angular-eslint/no-output-native -- the native event reaches only the document
  readonly resume = output();
}
