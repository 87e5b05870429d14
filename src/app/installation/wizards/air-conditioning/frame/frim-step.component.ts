import { Component, Signal, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ThemedImageDirective } from '../../../../ui-kit/media/themed-image.directive';
import { VideoInlineComponent } from '../../../../ui-kit/media/video-inline.component';
import { MessagePageComponent } from '../../../../ui-kit/panel/message-page.component';
import { ColorThemeService } from '../../../../ui-kit/theme/color-theme.service';

/** The header of the steps, as whoever shows them provides it. */
export abstract class FrimFrame {
  abstract readonly titleText: string;
  abstract readonly isLoading: Signal<boolean>;
  /** "BACK" on a page of the settings, "CLOSE" or nothing in a panel. */
  abstract readonly exit: Signal<'BACK' | 'CLOSE' | undefined>;
  abstract leave(): void;
}

/** One step: picture or video, heading and text. Buttons, and a container marked `buttons`, go to the foot. */
@Component({
  selector: 'app-frim-step',
  imports: [MessagePageComponent, ThemedImageDirective, VideoInlineComponent],
  template: `
    @let isPage = frame.exit() === 'BACK';
    <app-message-page
      [titleText]="frame.titleText"
      [heading]="heading() === frame.titleText ? '' : heading()"
      [level]="isPage ? 0 : 1"
      [isEmbedded]="isPage"
      [leftButton]="isPage ? 'BACK' : undefined"
      [rightButton]="isPage ? undefined : frame.exit()"
      [isLoading]="frame.isLoading()"
      (leftBtnClick)="frame.leave()"
      (rightBtnClick)="frame.leave()"
    >
      <ng-container ngProjectAs="[picture]">
        @if (video()) {
          <app-video-inline aria-hidden="true" [videoSrc]="videoSrc()" />
        } @else if (image()) {
          <img
            appThemedImage
            alt=""
            width="320"
            height="180"
            [src]="'assets/images/frim-installation-flow/' + image()"
          />
        }
        <ng-content select="[picture]" />
      </ng-container>
      <ng-content />
      <ng-content select="[kivoButton], [buttons]" ngProjectAs="button[kivoButton]" />
    </app-message-page>
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    app-video-inline {
      width: 100%;
      height: 180px;
      overflow: hidden;
      border-radius: var(--kvd-radius-m);
      background: var(--color-background-secondary-lvl-0);
    }
  `,
})
export class FrimStepComponent {
  readonly heading = input('');
  /** The name of a file among the pictures of this flow. */
  readonly image = input<string>();
  /** The path of a video below the images, without its ending. It takes the place of the image. */
  readonly video = input<string>();

  private readonly isDark = toSignal(inject(ColorThemeService).isDark$);
  protected readonly frame = inject(FrimFrame);
  protected readonly videoSrc = computed(() => `assets/images/${this.video()}${this.isDark() ? '-dark' : ''}.mp4`);
}
