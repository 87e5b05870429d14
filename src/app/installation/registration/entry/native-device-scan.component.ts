/*
 * Takes codes from the message listener and runs them through the same check as the other entry
 * steps. A code object is used once: read marks it in usedCodes, which outlives the single step,
 * and the filter in the constructor passes over marked ones. Three problems become states of the
 * page, while the others leave it in LOADING behind a dialog. If nothing is going on after ten
 * seconds, the step reports an invalid code.
 */
import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, Observable, defer, filter, timer } from 'rxjs';
import {
  MobileMessageListenerService,
  ScannedCode,
} from '../../../background/web-view-life/mobile-message-listener.service';
import { FEATURE_FLAG_TOKENS } from '../../../core/home/feature-flags';
import { WebViewService } from '../../../host/bridge/web-view.service';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';
import { MessagePageComponent } from '../../../ui-kit/panel/message-page.component';
import { isMatterQrCode, parseScannedRegistrationCode } from '../codes/code-patterns';
import { matterRecord } from '../codes/registration-info-storage.service';
import { CodeEntryStep } from './code-entry-step';
import { CodeProblem } from '../codes/code-step';
import { CodeProblemDialogComponent } from './code-problem-dialog.component';

type NativeQrInputState = 'LOADING' | 'INVALID_CODE' | 'ALREADY_INSTALLED' | 'SCAN_BRIDGE';

/** The other problems open a dialog. */
const STATES: Partial<Record<CodeProblem, NativeQrInputState>> = {
  'invalid-code': 'INVALID_CODE',
  'already-registered': 'ALREADY_INSTALLED',
  'bridge-needed': 'SCAN_BRIDGE',
};

const MATTER_TEST_PAGE = 'https://installer.kivo.example/matter-test';
/** After a reload no code comes, and the user is asked to scan again. */
const WAIT_FOR_CODE_MS = 10_000;

/** The last code is replayed to every step that opens, but it must not be taken for the code of the next device. */
const usedCodes = new WeakSet<ScannedCode>();

/** Takes over a code that the phone app's own scanner has read. */
@Component({
  selector: 'app-native-device-scan',
  imports: [
    ButtonComponent,
    CodeProblemDialogComponent,
    LoadingSpinnerComponent,
    MessagePageComponent,
    ThemedImageDirective,
  ],
  templateUrl: './native-device-scan.component.html',
  styles: 'app-loading-spinner { margin-top: 96px; }',
})
export class NativeDeviceScanComponent extends CodeEntryStep {
  private readonly webView = inject(WebViewService);
  private readonly isInUserTest = toSignal(inject(FEATURE_FLAG_TOKENS.FIGMA_USER_TEST_INSTALLATION));

  protected readonly way = 'host';
  /**
   * Without a problem, 'failed' serves as a key that STATES does not hold, so the lookup ends at
   * LOADING. For example, bridge-needed gives SCAN_BRIDGE, and app-required gives LOADING.
   */
  protected readonly state = computed(() => STATES[this.problem() ?? 'failed'] ?? 'LOADING');

  constructor() {
    super();
    const codes$ = inject(MobileMessageListenerService).qrScannerData$.pipe(
      filter((code) => !!code && !usedCodes.has(code)),
    );
    // Because of defer, read runs when submit subscribes and not before. A code that submit does
    // not take up is therefore not marked as used.
    codes$.pipe(takeUntilDestroyed()).subscribe((code) => this.submit(defer(() => this.read(code))));
    timer(WAIT_FOR_CODE_MS)
      .pipe(takeUntilDestroyed())
      .subscribe(() => {
        // A running submission or a problem on show means that a code has come, so the user is not
        // asked to scan again.
        if (!this.isSubmitting() && !this.problem()) this.report('invalid-code');
      });
  }

  /**
   * Passing true leads to the scanner in any case. Otherwise the flow is left only where it lies
   * above rooms and devices; elsewhere the scanner takes over again.
   */
  protected closeStep(wantsScanner = false): void {
    this.tracker.trackClose();
    if (wantsScanner || !this.navigation.isBelowRoomsAndDevices) this.navigation.handBackToScanner();
    else this.navigation.leaveFlow();
  }

  private read(code: ScannedCode): Observable<unknown> {
    // Marked before the code is examined, so an invalid one is not replayed to the next step
    // either. The set compares objects and not texts: the same label arriving as a new object
    // counts as a new code.
    usedCodes.add(code);
    // A payload that is present but empty does not make a Matter code; such a message is read
    // through its qrCode.
    const isMatter = 'matterOnboardingPayload' in code && !!code.matterOnboardingPayload;
    const text = isMatter ? code.matterOnboardingPayload : 'qrCode' in code ? code.qrCode.trim() : '';
    const record = isMatter
      ? isMatterQrCode(text) && matterRecord(code.serialNumber, text, code.passcode)
      : parseScannedRegistrationCode(text);

    // In the user test a usable code opens the test page and is not checked. A Matter text that
    // came without its own payload field also counts here, though it gives no record. Until the
    // flag has a value, codes are treated as usual.
    if (this.isInUserTest() && (record || isMatterQrCode(text))) this.webView.openUrl(MATTER_TEST_PAGE);
    else if (record) return this.check(record);
    else this.report('invalid-code');
    // There is nothing left to check after the test page or a report, so the submission completes
    // without a value.
    return EMPTY;
  }
}
