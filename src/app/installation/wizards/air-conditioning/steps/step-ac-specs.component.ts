/*
 * Collects what is needed when the model was not recognised: a name, the unit of the remote
 * control and perhaps a photo. The name comes first and is kept while the photo page is open. Each
 * path, whether a part was given or skipped, ends in finish, which hands name and unit to the flow
 * service together. The photo travels separately and before that.
 */
import { Component, inject, input, linkedSignal, signal } from '@angular/core';
import { timeout } from 'rxjs';
import { FrimInstallation, RemoteControlUnit, remoteControlUnit } from '../../../../core/devices/frim-installation';
import { Choice, ChoiceListComponent } from '../../../../ui-kit/lists/choice-list.component';
import { FormFieldInputDirective } from '../../../../ui-kit/lists/form-field-input.directive';
import { FormFieldComponent } from '../../../../ui-kit/lists/form-field.component';
import { FrimDatadogRumService } from '../flow/frim-datadog-rum.service';
import { FrimInstallationFlowService } from '../flow/frim-installation-flow.service';
import { STEP_PARTS } from '../frame/step-parts';
import { injectStepRequest } from '../frame/step-request';

enum AcSpecsSubStep {
  ModelName,
  Picture,
}

/** Uploads have no time limit of their own, and the step cannot be closed while one runs. */
const UPLOAD_WITHIN_MS = 120_000;

/** The model of the air conditioner, the unit of its remote control and, where the phone app can take one, a photo. */
@Component({
  selector: 'app-step-ac-specs',
  imports: [STEP_PARTS, ChoiceListComponent, FormFieldComponent, FormFieldInputDirective],
  templateUrl: './step-ac-specs.component.html',
})
export class StepAcSpecsComponent {
  readonly installation = input.required<FrimInstallation>();
  readonly isLoading = input.required<boolean>();

  private readonly flow = inject(FrimInstallationFlowService);
  private readonly tracker = inject(FrimDatadogRumService);
  private readonly send = injectStepRequest();
  /**
   * Null when the user skipped the name. Kept apart from the input's text, so that a skipped name
   * is not sent even if something was typed.
   */
  private confirmedName: string | null = null;

  protected readonly SubStep = AcSpecsSubStep;
  protected readonly subStep = signal(AcSpecsSubStep.ModelName);
  protected readonly modelName = signal('');
  /**
   * Starts with the unit of the installation and can be overwritten by the user. A new
   * installation object sets it back to the derived unit.
   */
  protected readonly unit = linkedSignal(() => remoteControlUnit(this.installation()));
  protected readonly upload = signal<'failed' | 'done' | undefined>(undefined);
  protected readonly units: Choice<RemoteControlUnit>[] = [
    { value: 'CELSIUS', label: '°C' },
    { value: 'FAHRENHEIT', label: '°F' },
  ];

  protected confirmModelName(): void {
    const name = this.modelName().trim();
    // Spaces alone count as no name, and nothing is tracked or sent then.
    if (!name || this.isLoading()) return;
    this.tracker.trackAcModelNameConfirm(name);
    this.leaveModelName(name);
  }

  protected skipModelName(): void {
    this.tracker.trackAcModelNameSkip();
    this.leaveModelName(null);
  }

  protected uploadPicture(chooser: HTMLInputElement): void {
    // Has to be read before the chooser is emptied, which also clears its list of files.
    const picture = chooser.files?.[0];
    // The chooser reports the same file a second time only after it has been emptied.
    chooser.value = '';
    // There is no file when the chooser was closed without a choice.
    if (!picture) return;
    // Removes the failure of an earlier attempt while the new one runs.
    this.upload.set(undefined);
    this.send(
      this.flow.uploadAcRemotePicture(picture).pipe(timeout(UPLOAD_WITHIN_MS)),
      () => {
        // Tracked after the upload has succeeded, so a failed attempt does not count as a
        // confirmed picture.
        this.tracker.trackAcPictureConfirm();
        this.upload.set('done');
        this.finish();
      },
      () => this.upload.set('failed'),
    );
  }

  protected skipPicture(): void {
    this.tracker.trackAcPictureSkip();
    this.finish();
  }

  protected finish(): void {
    this.flow.updateAcSpecs(this.confirmedName, this.unit());
  }

  private leaveModelName(name: string | null): void {
    this.confirmedName = name;
    // Without support for photos the picture page is left out and the specs are sent at once.
    if (this.flow.supportsFrimPhotoInWebview()) this.subStep.set(AcSpecsSubStep.Picture);
    else this.finish();
  }
}
