import { Component } from '@angular/core';
import { Swing } from './swing';

/** The unit hangs on the left and blows to the right. */
@Component({
  selector: 'app-vertical-swing',
  templateUrl: './swing.html',
  styles: ':host { display: inline-flex; gap: 6px; align-items: center; }',
})
export class VerticalSwingComponent extends Swing {
  protected override readonly directions = ['UP', 'MID_UP', 'MID', 'MID_DOWN', 'DOWN'];
}
