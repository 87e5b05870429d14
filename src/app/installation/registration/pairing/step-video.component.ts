/*
 * Shows a step's video in the variant that suits the colour theme: the template swaps the path
 * whenever the theme signal or the input changes.
 */
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VideoInlineComponent } from '../../../ui-kit/media/video-inline.component';
import { ColorThemeService } from '../../../ui-kit/theme/color-theme.service';

/** A video cannot be transparent, so "video.mp4" has a twin on dark ground in "video-dark.mp4". */
@Component({
  selector: 'app-step-video',
  imports: [VideoInlineComponent],
  template: `<app-video-inline [videoSrc]="isDark() ? src().replace('.mp4', '-dark.mp4') : src()" />`,
  styles: `
    :host {
      display: block;
      width: 100%;
      max-width: 306px;
    }
    app-video-inline {
      --video-inline-object-fit: cover;

      height: 184px;
      overflow: hidden;
      border-radius: var(--kvd-radius-l);
    }
  `,
})
export class StepVideoComponent {
  /**
   * Needs ".mp4" in the path: "a/b.mp4" becomes "a/b-dark.mp4", while a path without it stays the
   * same on dark ground.
   */
  readonly src = input.required<string>();

  /**
   * Undefined until the theme service emits, which counts as light.
   */
  protected readonly isDark = toSignal(inject(ColorThemeService).isDark$);
}
