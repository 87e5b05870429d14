/*
 * Tests that the container directive levels its children's widths, first after rendering and again
 * after a child is added.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SameWidthContainerDirective } from './same-width-container.directive';

it('gives the children of a container the width of the widest, also of a later one', async () => {
  @Component({
    imports: [SameWidthContainerDirective],
    template: `<div appSameWidthContainer>
      @for (width of widths(); track width) {
        <p>{{ width }}</p>
      }
    </div>`,
  })
  class RowComponent {
    readonly widths = signal([80, 120, 95]);
  }
  // Replaces layout with a simple rule: a width already set wins, otherwise the number in the text
  // is the natural width.
  vi.spyOn(HTMLElement.prototype, 'offsetWidth', 'get').mockImplementation(function (this: HTMLElement) {
    return parseInt(this.style.width || this.textContent);
  });
  const row = TestBed.createComponent(RowComponent);
  const widths = () => Array.from((row.nativeElement as HTMLElement).querySelectorAll('p'), ({ style }) => style.width);
  // The directive works after rendering and in a mutation callback, so the result has to be
  // awaited.
  await vi.waitFor(() => expect(widths()).toEqual(Array(3).fill('120px')));
  // The new child is wider than the 120px set before, so all four must grow to 130px.
  row.componentInstance.widths.set([80, 120, 95, 130]);
  await vi.waitFor(() => expect(widths()).toEqual(Array(4).fill('130px')));
});
