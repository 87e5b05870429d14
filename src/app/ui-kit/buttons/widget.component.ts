import { Component, inject, output } from '@angular/core';
import { PanelAnimationService } from '../panel/panel-animation.service';

/** The pressable card behind every tile and banner. A panel that it opens grows out of it. */
@Component({
  selector: 'app-widget',
  template: `
    <button #card type="button" class="b-widget b-widget--interactive" (click)="press(card)"><ng-content /></button>
  `,
  styles: `
    :host {
      display: block;
    }
  `,
})
export class WidgetComponent {
  private readonly panelAnimation = inject(PanelAnimationService);
  readonly clicked = output<true>();

  protected press(card: Element): void {
    this.panelAnimation.growFrom(card);
    this.clicked.emit(true);
  }
}
