/*
 * Gives `BottomSheetBase`, which opens, places and closes the sheet, its template and styles; the
 * template must hold the `sheet` reference that the base requires.
 */
import { Component, computed, input } from '@angular/core';
import { BottomSheetBase } from './bottom-sheet-base';
import { PanelHeaderComponent } from './panel-header.component';

/** The sheet for small settings and explanations. */
@Component({
  selector: 'app-bottom-overlay',
  imports: [PanelHeaderComponent],
  templateUrl: './bottom-sheet.html',
  styleUrl: './bottom-sheet.css',
})
export class BottomOverlayComponent extends BottomSheetBase {
  /**
   * Any text is accepted, but only exactly 'secondary' has an effect here.
   */
  readonly elevationLevel = input<string>();
  protected readonly isSecondary = computed(() => this.elevationLevel() === 'secondary');
}
