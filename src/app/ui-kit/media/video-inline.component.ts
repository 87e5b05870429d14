import { Component, DestroyRef, ElementRef, effect, inject, input, output, signal, viewChild } from '@angular/core';
import { KibanaReportingService } from '../../base/diagnostics/kibana-reporting.service';
import { LoadingSpinnerComponent } from '../buttons/loading-spinner.component';
import { prefersLessMotion } from '../floating/play-animation';

const LOAD_AGAIN_AFTER_MS = 2000;
const REPORT_AFTER_MS = 10_000;

/**
 * A silent video that plays in a loop inside the page; with reduced motion its first picture stands.
 * `--video-inline-object-fit` says how it fills its box.
 */
@Component({
  selector: 'app-video-inline',
  imports: [LoadingSpinnerComponent],
  template: `
    <video
      #video
      loop
      playsinline
      preload="auto"
      [autoplay]="!standsStill"
      [muted]="true"
      (waiting)="isLoading.set(!canPlayThrough)"
      (loadeddata)="isLoading.set(false)"
      (canplaythrough)="play()"
      (playing)="started()"
    >
      <source type="video/mp4" [src]="videoSrc()" (error)="isLoading.set(false)" />
      <ng-container i18n>Your browser does not support the video tag.</ng-container>
    </video>
    @if (isLoading()) {
      <app-loading-spinner />
    }
  `,
  styles: `
    :host {
      position: relative;
      display: block;
    }

    video {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: var(--video-inline-object-fit, scale-down);
    }

    app-loading-spinner {
      --color: var(--color-text-secondary);

      position: absolute;
      top: 50%;
      left: 50%;
      transform: translate(-50%, -50%);
    }
  `,
})
export class VideoInlineComponent {
  readonly videoSrc = input.required<string>();
  // eslint-disable-next-line @angular-eslint/no-output-on-prefix -- the name that screens use
  readonly onStartedPlaying = output();

  protected readonly isLoading = signal(true);
  protected canPlayThrough = false;
  protected readonly standsStill = prefersLessMotion();
  private hasStarted = false;
  private readonly video = viewChild.required<ElementRef<HTMLVideoElement>>('video');

  constructor() {
    const reporting = inject(KibanaReportingService);
    const loadAgain = setTimeout(() => {
      if (!this.hasStarted) this.video().nativeElement.load();
    }, LOAD_AGAIN_AFTER_MS);
    const report = setTimeout(() => {
      if (!this.hasStarted)
        reporting.reportAsWarning('[VideoInlineComponent] Video loading takes longer than 10 seconds.');
    }, REPORT_AFTER_MS);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(loadAgain);
      clearTimeout(report);
    });

    let shownSrc: string | undefined;
    effect(() => {
      const src = this.videoSrc();
      if (shownSrc !== undefined) this.video().nativeElement.load();
      shownSrc = src;
    });
  }

  protected play(): void {
    this.canPlayThrough = true;
    if (this.standsStill) return this.started();
    // The browser may refuse, for example to save power. The first picture then stays.
    this.video()
      .nativeElement.play()
      .catch(() => undefined);
  }

  protected started(): void {
    this.hasStarted = true;
    this.onStartedPlaying.emit();
  }
}
