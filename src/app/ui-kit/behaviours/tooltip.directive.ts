import { DestroyRef, Directive, ElementRef, inject, input } from '@angular/core';
import { clamp } from '../../base/values';

const HALF_WIDTH = 75;
const GAP = 5;

/** Shows a plain text above its host while the mouse rests there. */
@Directive({ selector: '[appTooltip]', host: { '(mouseenter)': 'showSoon()', '(mouseleave)': 'hide()' } })
export class TooltipDirective {
  readonly appTooltip = input('');

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private timer?: ReturnType<typeof setTimeout>;
  private tooltip?: HTMLElement;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.hide());
  }

  protected showSoon(): void {
    this.hide();
    this.timer = setTimeout(() => this.show(), this.delay());
  }

  protected hide(): void {
    clearTimeout(this.timer);
    this.tooltip?.remove();
    this.tooltip = undefined;
  }

  private show(): void {
    const box = this.host.getBoundingClientRect();
    const x = clamp(box.left + box.width / 2, HALF_WIDTH, window.innerWidth - HALF_WIDTH);
    this.tooltip = document.createElement('pre');
    this.tooltip.className = 'tooltip-container';
    this.tooltip.setAttribute('role', 'tooltip');
    this.tooltip.style.left = `${x}px`;
    this.tooltip.style.bottom = `${window.innerHeight - box.top + GAP}px`;
    this.tooltip.textContent = this.appTooltip();
    // Panels and dialogs lie in the browser's top layer, above everything in the body.
    (this.host.closest('.cdk-overlay-pane')?.parentElement ?? document.body).append(this.tooltip);
  }

  // Nothing binds what follows yet.

  readonly delay = input(50);
}
