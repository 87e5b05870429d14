import { NgTemplateOutlet } from '@angular/common';
import { Component, OnInit, booleanAttribute, computed, input, output, signal } from '@angular/core';
import { LoadingSpinnerComponent, SpinnerType } from '../buttons/loading-spinner.component';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import type { SymbolName } from '../icons/symbol-names';
import { InfoBoxType } from './info-box-type';

const ICONS: Partial<Record<InfoBoxType, SymbolName>> = {
  [InfoBoxType.Info]: 'info-button',
  [InfoBoxType.Warning]: 'warning-sign',
  [InfoBoxType.Success]: 'check-sign',
};

/** An inline hint. The check box variant is a native check box with the whole box as its label. */
@Component({
  selector: 'app-info-box',
  imports: [NgTemplateOutlet, LoadingSpinnerComponent, SvgSymbolDirective],
  templateUrl: './info-box.component.html',
  styleUrl: './info-box.component.css',
  host: { '[class.has-no-background]': 'hideBackground()' },
})
export class InfoBoxComponent implements OnInit {
  readonly infoBoxType = input(InfoBoxType.Info);
  readonly checkboxInitialState = input(false, { transform: booleanAttribute });
  readonly hideBackground = input(false, { transform: booleanAttribute });
  readonly checkboxChange = output<boolean>();

  protected readonly InfoBoxType = InfoBoxType;
  protected readonly spokes = SpinnerType.Spinner;
  protected readonly checked = signal(false);
  protected readonly symbol = computed(
    (): SymbolName => ICONS[this.infoBoxType()] ?? (this.checked() ? 'checkbox-checked' : 'checkbox-unchecked'),
  );

  ngOnInit(): void {
    this.checked.set(this.checkboxInitialState());
  }

  protected toggle(): void {
    this.checked.update((checked) => !checked);
    this.checkboxChange.emit(this.checked());
  }
}
