/*
 * Asks about hot water or about heating, depending on an input, and writes the answer into the
 * diagnosis result of the shared flow service. The same result marks the active tile, so an
 * earlier answer shows up again when the user returns. A yes to hot water leads to the heating
 * question; a no skips it and goes straight to the confirmation.
 */
import { Component, computed, inject, input } from '@angular/core';
import { InfoBoxComponent } from '../../ui-kit/notices/info-box.component';
import { AnswerTile, AnswerTilesComponent } from '../flow/answer-tiles.component';
import { FlowPageComponent } from '../flow/flow-page.component';
import { IncidentDetectionSelfFixService } from '../flow/incident-detection-self-fix.service';
import { IncidentDetectionFlowNavigator } from './incident-detection-flow-navigator.service';

/**
 * Takes the bare file name of the picture: 'heating-yes' becomes
 * assets/images/tendra/incident-detection/heating-yes.svg.
 */
const tile = (value: boolean, label: string, picture: string, alt: string): AnswerTile<boolean> => ({
  value,
  label,
  picture: `assets/images/tendra/incident-detection/${picture}.svg`,
  alt,
});

/** One of the two questions that the user answers at the tap and at the radiator. */
@Component({
  selector: 'app-incident-diagnosis',
  imports: [AnswerTilesComponent, FlowPageComponent, InfoBoxComponent],
  template: `
    @if (diagnosisType() === 'HOT_WATER') {
      <app-flow-page hasCoBranding i18n-heading heading="Please check if you have hot water">
        <p i18n>Turn on a hot tap in your kitchen or bathroom to check if you have hot water.</p>
        <app-answer-tiles
          [tiles]="hotWaterTiles"
          [active]="flow.diagnosisResult()?.hasHotWater"
          (answer)="answerHotWater($event)"
        />
      </app-flow-page>
    } @else {
      <app-flow-page hasCoBranding [heading]="heatingTitle()">
        <p i18n>
          Please make sure that your heating has been on for some time. Carefully touch your radiator or underfloor
          heating to check if it’s warm.
        </p>
        <app-answer-tiles
          [tiles]="heatingTiles"
          [active]="flow.diagnosisResult()?.hasHeating"
          (answer)="answerHeating($event)"
        />
        @if (room(); as room) {
          <app-info-box i18n
            >To check if your heating system is working, make sure that kivo&#x2060;° in the room {{ room }} is set to
            heating.</app-info-box
          >
        }
      </app-flow-page>
    }
  `,
  styles: 'app-info-box { margin-bottom: 0; }',
})
export class IncidentDiagnosisComponent {
  protected readonly flow = inject(IncidentDetectionSelfFixService);
  private readonly incidentDetectionFlowService = inject(IncidentDetectionFlowNavigator);

  readonly diagnosisType = input.required<'HOT_WATER' | 'HEATING'>();

  protected readonly room = computed(() => this.flow.incident()?.zoneName);
  /**
   * Without an incident, or with an empty zone name, the title leaves the room out. The info box
   * below the tiles depends on the same value and disappears with it.
   */
  protected readonly heatingTitle = computed(() =>
    this.room()
      ? $localize`Please check if you have heating in your room ${this.room()}`
      : $localize`Please check if you have heating`,
  );
  protected readonly hotWaterTiles = [
    tile(true, $localize`I have hot water`, 'faucet-hot-water', $localize`Hot water`),
    tile(false, $localize`I don’t have hot water`, 'faucet-cold-water', $localize`Cold water`),
  ];
  protected readonly heatingTiles = [
    tile(true, $localize`My heating is warm`, 'heating-yes', $localize`Heating okay`),
    tile(false, $localize`My heating is cold`, 'heating-no', $localize`No heating`),
  ];

  protected answerHotWater(hasHotWater: boolean): void {
    // A no replaces the whole result instead of merging into it. After { hasHotWater: true,
    // hasHeating: true } it leaves just { hasHotWater: false }; if the old hasHeating stayed,
    // verdictOn would still answer FALSE_ALARM, since it looks at the heating first.
    this.flow.diagnosisResult.update((answers) => (hasHotWater ? { ...answers, hasHotWater } : { hasHotWater }));
    // Must follow the update, because moving to CONFIRMATION reports the stored answers at once.
    this.incidentDetectionFlowService.navigateToState(hasHotWater ? 'HEATING_DIAGNOSIS' : 'CONFIRMATION');
  }

  protected answerHeating(hasHeating: boolean): void {
    // Merging keeps the hot water answer. If that question was never asked, the result is
    // undefined, which spreads to nothing and leaves only hasHeating.
    this.flow.diagnosisResult.update((answers) => ({ ...answers, hasHeating }));
    this.incidentDetectionFlowService.navigateToState('CONFIRMATION');
  }
}
