import {
  Component,
  DestroyRef,
  ElementRef,
  afterNextRender,
  contentChildren,
  inject,
  output,
  signal,
  viewChild,
} from '@angular/core';

/** A page of the carousel. It is the active one while at least half of it can be seen. */
@Component({
  selector: 'app-carousel-v2-item',
  template: '<ng-content />',
  styles: `
    :host {
      display: block;
      flex: none;
      width: var(--carousel-item-width, 100%);
      scroll-snap-align: center;
    }
  `,
})
export class CarouselV2ItemComponent {
  readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    const carousel = inject(CarouselV2Component);
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      if (typeof IntersectionObserver === 'undefined') return;
      const observer = new IntersectionObserver(
        (entries) => {
          if (entries.at(-1)?.isIntersecting) carousel.setActiveItem(carousel.items().indexOf(this));
        },
        { root: this.element.parentElement, threshold: 0.5 },
      );
      observer.observe(this.element);
      destroyRef.onDestroy(() => observer.disconnect());
    });
  }
}

/** Pages side by side that snap into place, with a dot for each. */
@Component({
  selector: 'app-carousel-v2',
  templateUrl: './carousel-v2.component.html',
  styleUrl: './carousel-v2.component.css',
})
export class CarouselV2Component {
  readonly activeItemChange = output<number>();

  readonly items = contentChildren(CarouselV2ItemComponent);
  protected readonly activeIndex = signal(0);
  private readonly strip = viewChild.required<ElementRef<HTMLElement>>('strip');

  constructor() {
    afterNextRender(() => (this.strip().nativeElement.scrollLeft = 0));
  }

  setActiveItem(index: number): void {
    this.activeIndex.set(index);
    this.activeItemChange.emit(index);
  }

  scrollToItem(index: number): void {
    const item = this.items()[index]?.element.getBoundingClientRect();
    if (!item) return;
    const strip = this.strip().nativeElement;
    const frame = strip.getBoundingClientRect();
    if (item.left < frame.left) strip.scrollBy({ left: item.left - frame.left, behavior: 'smooth' });
    else if (item.right > frame.right) strip.scrollBy({ left: item.right - frame.right, behavior: 'smooth' });
  }

  protected dotLabel(index: number): string {
    return $localize`Page ${index + 1}:page: of ${this.items().length}:pages:`;
  }
}
