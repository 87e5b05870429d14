import { AnimationCallbackEvent, Component, ElementRef, booleanAttribute, inject, input, output } from '@angular/core';
import { WidgetComponent } from '../buttons/widget.component';
import { animateEnter, animateLeave } from '../floating/animate.directive';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/** A card that promotes or tells something. Its close button lies beside the pressable card, not in it. */
@Component({
  selector: 'app-banner',
  imports: [SvgSymbolDirective, WidgetComponent],
  templateUrl: './banner.component.html',
  styleUrl: './banner.component.css',
  host: { '(animate.enter)': 'enter($event)', '(animate.leave)': 'leave($event)' },
})
export class BannerComponent {
  readonly showCloseButton = input(true, { transform: booleanAttribute });
  readonly showArrowTopRight = input(false, { transform: booleanAttribute });
  readonly topRightCornerContent = input('');
  /** Owners switch it off once they stand, so that only banners that come later move. */
  readonly disabledAnimation = input(true, { transform: booleanAttribute });

  readonly clicked = output();
  readonly closed = output();

  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  protected enter(event: AnimationCallbackEvent): void {
    if (this.disabledAnimation()) event.animationComplete();
    else animateEnter(this.element, 'bannerAnimation', event);
  }

  protected leave(event: AnimationCallbackEvent): void {
    if (this.disabledAnimation()) event.animationComplete();
    else animateLeave(this.element, 'bannerAnimation', event);
  }

  protected close(event: Event): void {
    event.stopPropagation();
    this.closed.emit();
  }
}
