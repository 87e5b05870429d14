/*
 * Checks a serial number and a code that the user has typed. Both are tested for their form before
 * a request goes out; then a classic code goes straight to the check, while a Matter pairing code
 * first travels to the phone app, which answers with the passcode. Failures meet in report, where
 * an unsupported model is turned over to the application's error dialog.
 */
import { Component, computed, inject, viewChild } from '@angular/core';
import { Observable, filter, of, switchMap, timeout } from 'rxjs';
import { askHost } from '../../../host/bridge/ask-host';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { CodeFormComponent } from '../codes/code-form.component';
import {
  RegistrationInformation,
  isMatterManualPairingCode,
  isValidRegistrationCode,
  isValidSerialNumber,
} from '../codes/code-patterns';
import { matterRecord } from '../codes/registration-info-storage.service';
import { injectShowUnsupportedDevice } from '../dialogs/unsupported-device';
import { CodeEntryStep } from './code-entry-step';
import { CodeProblem } from '../codes/code-step';
import { CodeProblemDialogComponent } from './code-problem-dialog.component';

const DECODE_TIMEOUT_MS = 15_000;

@Component({
  selector: 'app-manual-registration',
  imports: [
    ButtonComponent,
    CodeFormComponent,
    CodeProblemDialogComponent,
    InfoBoxComponent,
    MessagePageComponent,
    ThemedImageDirective,
  ],
  templateUrl: './manual-registration.component.html',
})
export class ManualRegistrationComponent extends CodeEntryStep {
  private readonly webView = inject(WebViewService);
  private readonly showUnsupportedDevice = injectShowUnsupportedDevice();
  /**
   * A required view child throws when it is read before the view exists, so the form may be used
   * in handlers but not during construction.
   */
  private readonly form = viewChild.required(CodeFormComponent);

  protected readonly way = 'manual';
  /** A wrong code shows below the fields, not in a dialog. */
  protected readonly registrationInfoValid = computed(() => this.problem() !== 'not-found');

  /**
   * The order of the tests matters: a Matter pairing code reaches its own branch only if
   * isValidRegistrationCode accepts it too. Malformed input is reported as not-found and causes no
   * request.
   */
  protected register(typed: RegistrationInformation): void {
    if (this.isSubmitting()) return;
    if (!isValidSerialNumber(typed.serialNumber) || !isValidRegistrationCode(typed.authCode)) this.reportIncomplete();
    else if (!isMatterManualPairingCode(typed.authCode)) this.submit(this.check(typed));
    else if (this.isWebView) this.submit(this.decodeAndCheck(typed.serialNumber, typed.authCode));
    else this.report('app-required');
  }

  protected override report(problem: CodeProblem, reason?: string): void {
    super.report(problem, reason);
    if (problem === 'already-registered') this.trackFailure('hwDevice.alreadyRegistered');
    if (problem !== 'unsupported') return;
    // With the problem unset, the code problem dialog has nothing to show beside the application's
    // error dialog. This has to stay after super.report.
    this.problem.set(undefined);
    this.showUnsupportedDevice();
  }

  /** Only the phone app can read the passcode from a Matter code. */
  private decodeAndCheck(deviceSerial: string, manualPairingCode: string): Observable<unknown> {
    // Answers are matched by serial number, so a late one for a device typed earlier is passed
    // over and does not stop the clock. The limit covers the wait for the first matching answer
    // alone: if that comes after 14 seconds and the check takes another 5, nothing is cut off.
    // Without an answer the stream fails after 15 seconds.
    return askHost(this.webView, {
      send: 'decodeManualPairingCode',
      payload: { deviceSerial, manualPairingCode },
      answer: 'onDecodeManualPairingCode',
    }).pipe(
      filter((answer) => answer.deviceSerial === deviceSerial),
      timeout({ first: DECODE_TIMEOUT_MS }),
      switchMap(({ success, passcode }) =>
        success ? this.check(matterRecord(deviceSerial, manualPairingCode, passcode)) : of(this.reportIncomplete()),
      ),
    );
  }

  /**
   * Serves both malformed input and a failed decoding. In decodeAndCheck it runs as the argument
   * of of(), which then emits undefined and completes, so the submission ends normally.
   */
  private reportIncomplete(): void {
    this.report('not-found');
    this.tracker.trackIncompleteRegistrationInfo(this.form().serial());
  }
}
