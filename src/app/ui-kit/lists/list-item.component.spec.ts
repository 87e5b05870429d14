/*
 * Renders one list with a row of each kind and checks what keyboard, pointer and screen reader get
 * from it. Every test builds its own page through setUp, finds elements in the document and, after
 * changing a signal, waits for the fixture before reading again. The ids on the rows serve the
 * tests only; names and errors are traced through the generated ids in the ARIA attributes.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FormsModule } from '@angular/forms';
import { RadiocheckComponent } from '../buttons/radiocheck.component';
import { ToggleSwitchComponent } from '../buttons/toggle-switch.component';
import { InFormDirective } from '../select/in-form.directive';
import { FormFieldInputDirective } from './form-field-input.directive';
import { FormFieldComponent } from './form-field.component';
import { ListItemComponent } from './list-item.component';
import { ListComponent } from './list.component';
import { SwitchRowComponent } from './switch-row.component';

@Component({
  imports: [
    FormFieldComponent,
    FormFieldInputDirective,
    FormsModule,
    InFormDirective,
    ListComponent,
    ListItemComponent,
    RadiocheckComponent,
    SwitchRowComponent,
    ToggleSwitchComponent,
  ],
  template: `
    <app-list>
      <app-list-item interactive id="room" [disabled]="disabled()" (click)="clicks = clicks + 1">
        <span primary-text>Room name</span><span item-data>Bath</span>
      </app-list-item>
      <app-list-item id="serial"><span primary-text>Serial number</span></app-list-item>
      @if (withSwitch()) {
        <app-list-item interactive id="early">
          <span primary-text>Early start</span>
          <app-toggle-switch item-data [(ngModel)]="isOn" (ngModelChange)="changes.push($event)" />
        </app-list-item>
      }
      <app-switch-row
        id="lock"
        label="Child lock"
        [isOn]="isOn()"
        [disabled]="disabled()"
        (isOnChange)="isOn.set($event)"
      />
      <app-list-item id="home" error errorMsg="Give your home a name.">
        <span primary-text>Home</span>
        <app-form-field item-data><input appFormFieldInput /></app-form-field>
      </app-list-item>
      <app-list-item interactive id="dark" role="checkbox">
        <span primary-text>Dark</span><app-radiocheck item-data [checked]="isOn()" />
      </app-list-item>
    </app-list>
  `,
})
class PageComponent {
  readonly disabled = signal(false);
  readonly withSwitch = signal(true);
  /**
   * Shared by the switch, lock and check mark rows, so setting it moves all three.
   */
  readonly isOn = signal(false);
  /**
   * Keeps every value in order, so a switch that toggles twice on one click shows up as an extra
   * entry.
   */
  readonly changes: boolean[] = [];
  /**
   * Counted on the row's host element, which the click on the inner button reaches by bubbling.
   */
  clicks = 0;
}

async function setUp() {
  const fixture = TestBed.createComponent(PageComponent);
  // Lookups go through the document and one test reads the focused element, so the page has to be
  // attached.
  document.body.append(fixture.nativeElement as Node);
  await fixture.whenStable();
  const find = <T extends HTMLElement>(selector: string): T => document.querySelector<T>(selector)!;
  return { fixture, page: fixture.componentInstance, find };
}

describe('ListItemComponent', () => {
  it('makes an interactive row one button', async () => {
    const { fixture, page, find } = await setUp();
    const button = find<HTMLButtonElement>('#room button');
    expect(button.textContent).toContain('Room name');
    button.click();
    expect(page.clicks).toBe(1);
    page.disabled.set(true);
    await fixture.whenStable();
    // The row is disabled by now, so the click must not arrive and the count stays at 1.
    find('#room button').click();
    expect(page.clicks).toBe(1);
  });

  it('leaves a plain row readable but not pressable', async () => {
    const { find } = await setUp();
    expect(find('#serial button')).toBeNull();
    // The role input defaults to button, but a row that is not interactive must not announce
    // itself as one.
    expect(find('#serial').getAttribute('role')).toBeNull();
    // The host itself takes the focus, so that keyboard users can reach the text.
    expect(find('#serial').tabIndex).toBe(0);
  });

  it('toggles its switch once, wherever the row is clicked, and names it', async () => {
    const { fixture, page, find } = await setUp();
    const box = find<HTMLInputElement>('#early input');
    // The switch is the row's only control. A button around it would nest one control in another.
    expect(find('#early button')).toBeNull();
    expect(document.getElementById(box.getAttribute('aria-labelledby')!)?.textContent).toContain('Early start');
    // The text lies beside the switch, so the row passes this click on to the checkbox.
    find('#early [primary-text]').click();
    await fixture.whenStable();
    expect(page.changes).toEqual([true]);
    // A label hands its click to the input by itself. If the row forwarded it as well, the list
    // below would hold a third entry.
    find('#early label').click();
    expect(page.changes).toEqual([true, false]);
  });

  it('flips a switch row by Enter, unless it is disabled', async () => {
    const { fixture, page, find } = await setUp();
    // Both rounds expect true for different reasons: the first Enter flips false to true, the
    // second meets a disabled row and must leave true alone.
    for (const isDisabled of [false, true]) {
      page.disabled.set(isDisabled);
      await fixture.whenStable();
      find('#lock input').dispatchEvent(new KeyboardEvent('keydown', { key: 'Enter', bubbles: true }));
      expect(page.isOn()).toBe(true);
    }
  });

  it('passes clicks on to its text field and gives it name and fault', async () => {
    const { find } = await setUp();
    // The click lands on the row's text, outside the field, and the row has to move the focus.
    find('#home [primary-text]').click();
    const input = find('#home input');
    expect(document.activeElement).toBe(input);
    // The field has no label of its own, so the name comes from the row's text.
    expect(document.getElementById(input.getAttribute('aria-labelledby')!)?.textContent).toContain('Home');
    // The error is given to the row and not to the field, so the row has to connect the message
    // with the input.
    expect(document.getElementById(input.getAttribute('aria-describedby')!)?.textContent).toBe(
      'Give your home a name.',
    );
  });

  it('tells whether a row with a check mark is chosen', async () => {
    const { fixture, page, find } = await setUp();
    // The role checkbox goes to the inner button, and its state comes from the check mark
    // projected into the row.
    expect(find('#dark [role=checkbox]').getAttribute('aria-checked')).toBe('false');
    page.isOn.set(true);
    await fixture.whenStable();
    expect(find('#dark [role=checkbox]').getAttribute('aria-checked')).toBe('true');
  });
});
