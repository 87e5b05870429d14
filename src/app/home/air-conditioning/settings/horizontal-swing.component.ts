import { Component } from '@angular/core';
import { Swing } from './swing';

/** Seen from above: the unit is at the top and blows towards the room. */
@Component({
  selector: 'app-horizontal-swing',
  templateUrl: './swing.html',
  styles: `
    :host {
      display: inline-flex;
      gap: 6px;
      align-items: center;
    }
    svg {
      rotate: 90deg;
    }
  `,
})
export class HorizontalSwingComponent extends Swing {
  protected override readonly directions = ['RIGHT', 'MID_RIGHT', 'MID', 'MID_LEFT', 'LEFT'];
}
