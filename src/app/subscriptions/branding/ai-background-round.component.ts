import { Component } from '@angular/core';

/** Soft rings in Velino's colours that spread from the top of their container. */
@Component({
  selector: 'app-ai-background-round',
  template: '',
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
      background: radial-gradient(
        circle at 50% var(--picture-centre, 150px),
        rgb(255 157 0 / 0.26) 0 84px,
        rgb(245 120 50 / 0.18) 96px 144px,
        rgb(237 85 86 / 0.11) 160px 216px,
        rgb(220 70 123 / 0.05) 236px 300px,
        transparent 330px
      );
    }
  `,
})
export class AiBackgroundRoundComponent {}
