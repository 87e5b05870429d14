import { Component, DestroyRef, ElementRef, inject } from '@angular/core';
import { keepFocus } from '../../ui-kit/behaviours/keep-focus';

/** The column that every screen stands in. It leaves room for the tab bar below. */
@Component({
  selector: 'kivo-view-container',
  template: '<ng-content />',
  styleUrl: './view-container.component.css',
})
export class ViewContainerComponent {
  constructor() {
    inject(DestroyRef).onDestroy(keepFocus(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement));
  }
}
