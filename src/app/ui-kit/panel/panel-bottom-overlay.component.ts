import { Component, input } from '@angular/core';
import { BottomSheetBase } from './bottom-sheet-base';
import { PanelHeaderComponent } from './panel-header.component';

/** The sheet of control panels. */
@Component({
  selector: 'app-panel-bottom-overlay',
  imports: [PanelHeaderComponent],
  templateUrl: './bottom-sheet.html',
  styleUrl: './bottom-sheet.css',
})
export class PanelBottomOverlayComponent extends BottomSheetBase {
  /** The button that gets the focus when the sheet closes; without one, focus goes back to where it was. */
  readonly focusOnCloseButton = input<HTMLElement | boolean>();
  protected readonly isSecondary = (): boolean => false;

  protected override returnFocus(): void {
    const button = this.focusOnCloseButton();
    if (button instanceof HTMLElement) button.focus();
  }
}
