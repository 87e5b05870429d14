/*
 * Lays a video over a still image and fades it in once it plays. One computed path feeds both, as
 * .mp4 and as .svg, so they change with the theme together, and the flag that reveals the video is
 * reset by the same change.
 */
import { Component, computed, inject, linkedSignal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { VideoInlineComponent } from '../../ui-kit/media/video-inline.component';
import { ColorThemeService } from '../../ui-kit/theme/color-theme.service';

/** Rings in Velino's colours that spread over the upper half of a panel. Their first picture stands until they move. */
@Component({
  selector: 'app-ai-background',
  imports: [VideoInlineComponent],
  template: `
    <app-video-inline
      [class.started]="hasStarted()"
      [videoSrc]="file() + '.mp4'"
      (onStartedPlaying)="hasStarted.set(true)"
    />
  `,
  styles: `
    :host {
      --fade: linear-gradient(#000 30%, transparent);
      --video-inline-object-fit: cover;

      display: block;
      width: 100%;
      height: 50%;
      background: bottom / cover;
      -webkit-mask-image: var(--fade);
      mask-image: var(--fade);
    }
    app-video-inline {
      height: 100%;
      opacity: 0;
    }
    .started {
      opacity: 1;
      transition: opacity 0.5s ease-in-out;
    }
  `,
  host: { 'aria-hidden': 'true', '[style.background-image]': '"url(" + file() + ".svg)"' },
})
export class AiBackgroundComponent {
  private readonly isDark = toSignal(inject(ColorThemeService).isDark$);
  /**
   * Light until the theme is known, as undefined is falsy.
   */
  protected readonly file = computed(() => `assets/images/velino/velino-bg${this.isDark() ? '-dark' : ''}`);
  /**
   * Writable, but back to false whenever the path changes: after a switch to dark, the dark still
   * image shows until the dark video starts.
   */
  protected readonly hasStarted = linkedSignal({ source: this.file, computation: () => false });
}
