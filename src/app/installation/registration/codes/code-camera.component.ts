import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { DialogComponent } from '../../../ui-kit/dialog/dialog.component';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { isMatterQrCode, isScannedDeviceCode } from './code-patterns';
import { ScanResult, loadCodeReader } from './code-reader';

const READ_EVERY_MS = 200;
/** After a refusal or a step back the user gets this long to take the label out of the picture, before it is read again. */
const SAME_CODE_REST_MS = 3000;
/** The camera of an earlier step has read it, and may still be held in front of it. */
let lastText = '';

const stop = (stream?: MediaStream): void => stream?.getTracks().forEach((track) => track.stop());

/** The picture of the camera, and the codes in it. Without a camera it offers typing instead. */
@Component({
  selector: 'app-code-camera',
  imports: [ButtonComponent, DialogComponent, LoadingSpinnerComponent, SvgSymbolDirective],
  templateUrl: './code-camera.component.html',
  styleUrl: './code-camera.component.css',
})
export class CodeCameraComponent {
  private readonly stackRouter = inject(StackRouter);
  private readonly life = inject(DestroyRef);
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');
  private stream?: MediaStream;

  /** A code is being checked: the picture is covered, and nothing is read. */
  readonly busy = input(false);
  /** While set, no code is read, as behind a dialog. */
  readonly paused = input(false);
  readonly scanned = output<ScanResult>();
  readonly enterManually = output();

  protected readonly state = signal<'starting' | 'running' | 'unavailable'>('starting');
  protected readonly asksForAccess = signal(false);

  constructor() {
    afterNextRender(() => void this.start());
    this.life.onDestroy(() => stop(this.stream));
  }

  /** Some browsers ask for the permission again only after a reload, which the phone app's stacks refuse in a flow. */
  protected retry(): void {
    this.asksForAccess.set(false);
    this.stackRouter.reloadAndRestore('RETRY_CAMERA');
    if (this.stackRouter.active()) void this.start();
  }

  private async start(): Promise<void> {
    this.state.set('starting');
    try {
      this.stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment' } });
      if (this.life.destroyed) return;
      const video = this.video().nativeElement;
      video.srcObject = this.stream;
      const [read] = await Promise.all([loadCodeReader(), video.play()]);
      this.state.set('running');
      await this.watch(() => read(video));
    } catch {
      this.state.set('unavailable');
      this.asksForAccess.set(true);
    } finally {
      stop(this.stream);
    }
  }

  /** Ends with the component, and fails when the camera is taken away. */
  private async watch(read: () => Promise<ScanResult[]>): Promise<void> {
    const isResting = () => this.life.destroyed || this.busy() || this.paused() || document.hidden;
    let sameCodeCountsAt = performance.now() + SAME_CODE_REST_MS;
    while (!this.life.destroyed) {
      if (!this.stream?.active) throw new Error('The camera has stopped');
      const codes = isResting() ? [] : await read();
      // A box shows its article number beside the code that we are after.
      const code = codes.find(({ text }) => isScannedDeviceCode(text) || isMatterQrCode(text)) ?? codes[0];
      if (isResting()) sameCodeCountsAt = performance.now() + SAME_CODE_REST_MS;
      else if (code?.text && (code.text !== lastText || performance.now() > sameCodeCountsAt)) {
        lastText = code.text;
        sameCodeCountsAt = performance.now() + SAME_CODE_REST_MS;
        this.scanned.emit(code);
      }
      await new Promise((resolve) => setTimeout(resolve, READ_EVERY_MS));
    }
  }
}
