import { Component, ElementRef, Injector, afterNextRender, inject, output } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/** Put `cdkDragHandle` on it for the pointer; the arrow keys ask for the same moves. */
@Component({
  selector: 'app-list-item-drag-handle',
  imports: [SvgSymbolDirective],
  template: '<svg appSvgSymbol="reorder-rooms"></svg>',
  styleUrl: './list-item-drag-handle.component.css',
  host: {
    role: 'button',
    tabindex: '0',
    '(keydown.arrowUp)': 'move($event, -1)',
    '(keydown.arrowDown)': 'move($event, 1)',
  },
})
export class ListItemDragHandleComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly injector = inject(Injector);

  /** By how many places the row should move: -1 is one up, 1 is one down. */
  readonly moved = output<-1 | 1>();

  protected move(event: Event, places: -1 | 1): void {
    event.preventDefault();
    this.moved.emit(places);
    // A row that takes another place in the page loses the focus.
    afterNextRender(() => this.element.focus(), { injector: this.injector });
  }
}
