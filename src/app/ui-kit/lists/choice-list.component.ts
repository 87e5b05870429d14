import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  Injector,
  TemplateRef,
  afterNextRender,
  booleanAttribute,
  contentChild,
  inject,
  input,
  output,
  viewChildren,
} from '@angular/core';
import { RadiocheckComponent } from '../buttons/radiocheck.component';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import type { SvgSpriteFile, SymbolName } from '../icons/symbol-names';
import { ListItemComponent } from './list-item.component';
import { ListComponent } from './list.component';

export interface Choice<T> {
  value: T;
  label: string;
  secondary?: string;
  icon?: SymbolName;
  /** Where the icon is not one of the general ones. */
  sprite?: SvgSpriteFile;
  disabled?: boolean;
}

let lastId = 0;

/**
 * Rows of which one is chosen, or with `multiple` several. It shows `selected` and nothing else: a choice that its owner
 * does not take over leaves the marks as they were. Two templates are given the value of a row: `#trailing` stands
 * before each mark, `#expanded` below each chosen row.
 */
@Component({
  selector: 'app-choice-list',
  imports: [ListComponent, ListItemComponent, NgTemplateOutlet, RadiocheckComponent, SvgSymbolDirective],
  templateUrl: './choice-list.component.html',
  styleUrl: './choice-list.component.css',
  host: { '[attr.role]': "multiple() ? 'group' : 'radiogroup'", '[attr.aria-label]': 'label()' },
})
export class ChoiceListComponent<T> {
  private readonly injector = inject(Injector);

  /** Names the group for screen readers. */
  readonly label = input.required<string>();
  readonly options = input.required<readonly Choice<T>[]>();
  /** With `multiple` a list of values. */
  readonly selected = input<NoInfer<T> | readonly NoInfer<T>[] | null>();
  readonly multiple = input(false, { transform: booleanAttribute });
  /** No choice is taken, as while one is being saved. The focus stays where it is. */
  readonly disabled = input(false, { transform: booleanAttribute });

  /** The row that was chosen, with `multiple` also one that was chosen before. */
  readonly choose = output<T>();
  /** With `multiple`: all that are chosen now. */
  readonly chooseSeveral = output<T[]>();

  protected readonly id = `choices-${++lastId}`;
  protected readonly trailing = contentChild<TemplateRef<{ $implicit: T }>>('trailing');
  protected readonly expanded = contentChild<TemplateRef<{ $implicit: T }>>('expanded');
  private readonly inputs = viewChildren<ElementRef<HTMLInputElement>>('input');

  protected isChosen(value: T): boolean {
    const selected = this.selected();
    return this.multiple() ? !!(selected as readonly T[] | null | undefined)?.includes(value) : selected === value;
  }

  /** The second half of a double tap would take a tick away again. */
  protected onClick(click: MouseEvent): void {
    if (this.disabled() || click.detail > 1) click.preventDefault();
  }

  protected onChange(changed: T): void {
    const values = this.options().map(({ value }) => value);
    const several = values.filter((value) => this.isChosen(value) !== (value === changed));
    afterNextRender(() => this.showSelected(), { injector: this.injector });
    this.choose.emit(changed);
    if (this.multiple()) this.chooseSeveral.emit(several);
  }

  /** The browser has ticked the input by itself, whatever the owner made of the choice. */
  private showSelected(): void {
    const options = this.options();
    this.inputs().forEach(({ nativeElement }, index) => (nativeElement.checked = this.isChosen(options[index].value)));
  }
}
