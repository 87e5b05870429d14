/*
 * Supplies the scrolling, carousel, link and media examples with sample data and signals. The
 * class has no methods and does not write its signals after creating them, so changes come from
 * the template. The fixed lists are plain fields, since they stay as they are.
 */
import { Component, signal } from '@angular/core';
import { ClickScrollIntoViewDirective } from '../behaviours/click-scroll-into-view.directive';
import { DraggableScrollDirective } from '../behaviours/draggable-scroll.directive';
import { ExternalLinkDirective } from '../behaviours/external-link.directive';
import { IsElementIntersectingDirective } from '../behaviours/is-element-intersecting.directive';
import { ScrollPositionDirective } from '../behaviours/scroll-position.directive';
import { ScrollReachedEndDirective } from '../behaviours/scroll-reached-end.directive';
import { TextAiDirective } from '../behaviours/text-ai.directive';
import { TooltipDirective } from '../behaviours/tooltip.directive';
import { AnimatedArrowIconComponent } from '../media/animated-arrow-icon.component';
import { CarouselV2Component, CarouselV2ItemComponent } from '../media/carousel-v2.component';
import { ThemedImageDirective } from '../media/themed-image.directive';
import { VideoInlineComponent } from '../media/video-inline.component';
import { GalleryStateComponent } from './gallery-state.component';

@Component({
  selector: 'app-gallery-media',
  imports: [
    AnimatedArrowIconComponent,
    CarouselV2Component,
    CarouselV2ItemComponent,
    ClickScrollIntoViewDirective,
    DraggableScrollDirective,
    ExternalLinkDirective,
    GalleryStateComponent,
    IsElementIntersectingDirective,
    ScrollPositionDirective,
    ScrollReachedEndDirective,
    TextAiDirective,
    ThemedImageDirective,
    TooltipDirective,
    VideoInlineComponent,
  ],
  templateUrl: './media-section.component.html',
  styleUrls: ['./gallery-columns.css', './media-section.component.css'],
})
export class MediaSectionComponent {
  protected readonly pages = ['First page', 'Second page', 'Third page'];
  /**
   * Counts from 0, so the start value stands for 'First page' and the last valid one is 2.
   */
  protected readonly activePage = signal(0);
  /**
   * Runs from '0:00' to '23:00', without a leading zero.
   */
  protected readonly hours = Array.from({ length: 24 }, (_, hour) => `${hour}:00`);
  /**
   * Starts away from 0, so a position taken from here differs from that of an untouched scroller.
   */
  protected readonly scrollPosition = signal(120);
  protected readonly endsReached = signal(0);
  protected readonly isLastLineVisible = signal(false);
  /**
   * The const assertion keeps the four literal types; as plain strings they would not fit an input
   * that accepts only certain words.
   */
  protected readonly directions = ['down', 'top', 'right', 'left'] as const;
}
