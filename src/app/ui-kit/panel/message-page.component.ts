import { Component, ElementRef, afterRenderEffect, computed, input, output, viewChild } from '@angular/core';
import { announceHeading } from '../behaviours/keep-focus';
import { PanelBodyComponent } from './panel-body.component';
import { PanelFooterComponent } from './panel-footer.component';
import { PanelHeaderButtonType } from './panel-header-button-type';
import { PanelHeaderComponent } from './panel-header.component';
import { PanelComponent } from './panel.component';

let lastId = 0;

/**
 * One thing to read or to answer: a picture, a heading, the text and the buttons. What is put into it finds its place
 * by itself: an `img`, a video or a `picture` on top, buttons with a look of the kit at the bottom. With level 0 it is a page, else it fills its
 * panel.
 */
@Component({
  selector: 'app-message-page',
  imports: [PanelBodyComponent, PanelComponent, PanelFooterComponent, PanelHeaderComponent],
  templateUrl: './message-page.component.html',
  styleUrl: './message-page.component.css',
  host: {
    '[class.is-page]': 'isPage()',
    '[class.is-embedded]': 'isEmbedded()',
    '[attr.role]': "isPage() ? 'main' : null",
    '[attr.aria-busy]': 'isLoading() || null',
  },
})
export class MessagePageComponent {
  readonly titleText = input('');
  readonly leftButton = input<PanelHeaderButtonType>();
  readonly rightButton = input<PanelHeaderButtonType>();
  readonly isLoading = input(false);
  readonly heading = input('');
  /** For a message that has only its text: screen readers say the heading, and call the panel by it. */
  readonly isHeadingHidden = input(false);
  readonly level = input<0 | 1>(1);
  /** The message has the colours of a page, but fills a place within one, such as that beside the settings menu. */
  readonly isEmbedded = input(false);

  readonly leftBtnClick = output<void>();
  readonly rightBtnClick = output<void>();

  protected readonly isPage = computed(() => this.level() === 0 && !this.isEmbedded());
  protected readonly headingId = `message-heading-${++lastId}`;
  private readonly headingElement = viewChild<ElementRef<HTMLElement>>('headingElement');

  constructor() {
    // The steps of a flow share the title above them, or have none. The heading is announced after the title.
    afterRenderEffect({
      read: () => {
        const element = this.headingElement()?.nativeElement;
        if (!this.heading() || !element) return;
        announceHeading(element);
        if (!this.titleText()) element.closest('.b-panel')?.setAttribute('aria-labelledby', element.id);
      },
    });
  }
}
