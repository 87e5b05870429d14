/*
 * Works out what a row is for keyboard and screen reader and passes clicks to the control inside
 * it. Content queries find a switch, text field or check mark; from these and the inputs, computed
 * values derive whether the row is a button and which role and state it shows. After rendering, an
 * effect ties the control's input to the row's text and error by id, and forwardClick reaches that
 * same input.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  ElementRef,
  afterRenderEffect,
  booleanAttribute,
  computed,
  contentChild,
  inject,
  input,
} from '@angular/core';
import { LoadingSpinnerComponent } from '../buttons/loading-spinner.component';
import { RadiocheckComponent } from '../buttons/radiocheck.component';
import { ToggleSwitchComponent } from '../buttons/toggle-switch.component';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { FormFieldComponent } from './form-field.component';
import { ListComponent } from './list.component';

/**
 * Clicks that start inside one of these are not passed on. Labels belong here because the browser
 * already hands their click to the input.
 */
const CONTROLS = 'a[href], button, input, select, textarea, label, [role="button"], [role="slider"]';
let lastId = 0;

/**
 * One row of a list. An interactive row is one button around its content. A row with a switch or a text field has that
 * control as its only one: the row's text names it, and a click anywhere on the row reaches it.
 */
@Component({
  selector: 'app-list-item',
  imports: [NgTemplateOutlet, LoadingSpinnerComponent, SvgSymbolDirective],
  templateUrl: './list-item.component.html',
  styleUrls: ['./row-divider.css', './list-item.component.css'],
  host: {
    '[attr.role]': 'hostRole()',
    '[attr.tabindex]': 'tabindex()',
    '[class.elevation-level-1]': 'list?.elevationLevel() === 1',
    '[class.is-interactive]': 'isButton()',
    '[class.is-forwarding]': '!!control() && !disabled()',
    '[class.is-disabled]': 'disabled()',
    '[class.is-error]': 'error()',
    '(click)': 'forwardClick($event)',
  },
})
export class ListItemComponent {
  readonly interactive = input(false, { transform: booleanAttribute });
  readonly arrow = input(false, { transform: booleanAttribute });
  readonly disabled = input(false, { transform: booleanAttribute });
  /** The page that the row leads to is open. */
  readonly current = input(false);
  readonly loading = input(false, { transform: booleanAttribute });
  readonly error = input(false, { transform: booleanAttribute });
  readonly errorMsg = input('');
  readonly role = input<string | null | undefined>('button');
  readonly fullWidthContent = input(false, { transform: booleanAttribute });
  readonly additionalContentExpanded = input(false, { transform: booleanAttribute });

  /**
   * Null for a row outside a list, hence the optional call in the host binding.
   */
  protected readonly list = inject(ListComponent, { optional: true });
  protected readonly id = `list-item-${++lastId}`;

  private readonly toggleSwitch = contentChild(ToggleSwitchComponent, { read: ElementRef<HTMLElement> });
  private readonly formField = contentChild(FormFieldComponent, { read: ElementRef<HTMLElement> });
  private readonly mark = contentChild(RadiocheckComponent);

  /**
   * The switch comes first if a row holds both. Both queries read the host element, in which
   * findInput looks for the input.
   */
  protected readonly control = computed(() => this.toggleSwitch() ?? this.formField());
  /**
   * A row with a control is never a button, even when it is interactive, and neither is one whose
   * role is null or empty.
   */
  protected readonly isButton = computed(() => this.interactive() && !!this.role() && !this.control());
  /**
   * A role sits on the host only for a row that is not interactive and has no control. The
   * default, button, is dropped there, so a plain row has no role.
   */
  protected readonly hostRole = computed(() =>
    this.interactive() || this.control() || this.role() === 'button' ? null : this.role(),
  );
  /**
   * Makes a plain row with the default role focusable for reading. Giving it another role, or
   * null, takes it out of the tab order.
   */
  protected readonly tabindex = computed(() =>
    !this.interactive() && !this.control() && this.role() === 'button' ? 0 : null,
  );
  /**
   * A native button needs no role of its own; another one, such as checkbox, is passed through.
   */
  protected readonly buttonRole = computed(() => (this.role() === 'button' ? null : this.role()));
  /**
   * With the role checkbox a ticked mark gives ariaChecked true and leaves ariaPressed undefined;
   * with the default role it is the other way round. Without a mark both are undefined.
   */
  protected readonly ariaChecked = computed(() => (this.buttonRole() ? this.mark()?.checked() : undefined));
  protected readonly ariaPressed = computed(() => (this.buttonRole() ? undefined : this.mark()?.checked()));
  protected readonly errorText = computed(() => (this.error() ? this.errorMsg() : ''));

  constructor() {
    // Runs after rendering because the input and its labels are looked up in the page.
    afterRenderEffect(() => {
      // Read before the early return, so that the effect also follows the error while there is no
      // input.
      const hasError = !!this.errorText();
      const input = this.findInput();
      if (!input) return;
      // An existing name is kept: the row's text is used only where neither an attribute nor a
      // label with text names the input.
      if (!input.hasAttribute('aria-label') && !input.hasAttribute('aria-labelledby') && !this.isLabelled(input))
        input.setAttribute('aria-labelledby', `${this.id}-text`);
      // While the row has an error, its message replaces any other description. Afterwards only
      // the row's own reference is removed, so one set by the field stays.
      if (hasError) input.setAttribute('aria-describedby', `${this.id}-error`);
      else if (input.getAttribute('aria-describedby') === `${this.id}-error`) input.removeAttribute('aria-describedby');
    });
  }

  /** The control answers to clicks on itself, so only those beside it are passed on. */
  protected forwardClick(event: Event): void {
    const input = this.findInput();
    const target = event.target as Element;
    // The click made below bubbles back up to this row. Its target is then the input, which
    // CONTROLS matches, so it ends here instead of going round again.
    if (!input || this.disabled() || !target.closest(`#${this.id}`) || target.closest(CONTROLS)) return;
    // A script's click does not move the focus, so a text field is focused first; a checkbox only
    // needs the click.
    if (input.type !== 'checkbox') input.focus();
    input.click();
  }

  private findInput(): HTMLInputElement | null {
    return this.control()?.nativeElement.querySelector('input') ?? null;
  }

  private isLabelled(input: HTMLInputElement): boolean {
    // A label without text, as around a bare switch, names nothing and does not count. Labels can
    // be null for some input types, hence the empty list.
    return Array.from(input.labels ?? []).some((label) => !!label.textContent?.trim());
  }
}
