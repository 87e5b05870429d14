/*
 * Tests the dialogs in both ways they are opened: in a page's template, where a condition keeps
 * them, and through `DialogService`, where a `DialogRef` closes them. The small components at the
 * top are the content, and the harness reads and presses what appears. Each test changes a signal
 * or opens a component, then awaits `findDialogs` before it looks at the result.
 */
import { DIALOG_DATA, DialogRef } from '@angular/cdk/dialog';
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component, inject, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { AppRequiredDialogComponent } from './app-required-dialog.component';
import { DIALOG_V2_SLOTS } from './dialog-v2-slots';
import { DialogV2Component } from './dialog-v2.component';
import { DialogHarness } from './dialog.harness';
import { DialogService } from './dialog.service';

/**
 * The footer stands before the header here, while the dialog's own slots put the header first.
 */
@Component({
  selector: 'app-test-page',
  imports: [DialogV2Component, ...DIALOG_V2_SLOTS, AppRequiredDialogComponent],
  template: `
    @if (isOpen()) {
      <app-dialog-v2 (backdropClick)="dismissed()">
        <app-dialog-v2-footer><button>Remove</button></app-dialog-v2-footer>
        <app-dialog-v2-header>Remove device?</app-dialog-v2-header>
      </app-dialog-v2>
    }
    @if (needsApp()) {
      <app-required-dialog (closed)="needsApp.set(false)" />
    }
  `,
})
class TestPageComponent {
  readonly isOpen = signal(false);
  readonly needsApp = signal(false);
  /**
   * Counts the clicks on the backdrop and leaves the dialog open.
   */
  readonly dismissed = vi.fn();
}

@Component({
  selector: 'app-test-retry',
  template: `{{ data }} <button (click)="dialog.close('retry')">Retry</button>`,
})
class RetryDialogComponent {
  readonly data = inject<string>(DIALOG_DATA);
  readonly dialog = inject<DialogRef<string>>(DialogRef);
}

/**
 * Without `data` there is no header, which leaves the body to name the dialog.
 */
@Component({
  selector: 'app-test-message',
  imports: [...DIALOG_V2_SLOTS],
  template: `
    @if (data) {
      <h1 app-dialog-v2-header>{{ data }}</h1>
    }
    <p app-dialog-v2-body>Check the connection.</p>
    <button>OK</button>
  `,
})
class MessageDialogComponent {
  readonly data = inject<string>(DIALOG_DATA);
}

/**
 * The CDK recognises Escape by `keyCode`, so `key` alone would not do.
 */
const escape = (): boolean =>
  document.body.dispatchEvent(
    new KeyboardEvent('keydown', { key: 'Escape', keyCode: 27, bubbles: true, cancelable: true }),
  );

describe('dialogs', () => {
  let fixture: ComponentFixture<TestPageComponent>;
  // Dialogs are rendered in an overlay outside the fixture's element, so the search starts at the
  // document. It also lets the fixture settle first, which is why no test calls for change
  // detection itself.
  const findDialogs = (): Promise<DialogHarness[]> =>
    TestbedHarnessEnvironment.documentRootLoader(fixture).getAllHarnesses(DialogHarness);

  // The CDK's focus code takes an element with at least one client rectangle as visible, so a list
  // with one empty object is enough.
  beforeEach(() => {
    // Without a size, nothing can take the focus.
    vi.spyOn(Element.prototype, 'getClientRects').mockReturnValue([{}] as unknown as DOMRectList);
    fixture = TestBed.createComponent(TestPageComponent);
  });

  it('shows a dialog for as long as it exists; only its parent closes it', async () => {
    const page = fixture.componentInstance;
    page.isOpen.set(true);
    const [dialog] = await findDialogs();
    // The title comes first although the page's template has the footer above it.
    expect(await dialog.getText()).toMatch(/^Remove device\?\s*Remove$/);
    // The focus moves into the dialog some time after it opens, so this has to be waited for.
    await vi.waitFor(() => expect(document.activeElement?.textContent).toBe('Remove'));
    escape();
    document.querySelector<HTMLElement>('.cdk-overlay-backdrop')!.click();
    // One call for two attempts: the backdrop is reported, Escape is not.
    expect(page.dismissed).toHaveBeenCalledTimes(1);
    expect(await findDialogs()).toHaveLength(1);
    page.isOpen.set(false);
    expect(await findDialogs()).toHaveLength(0);
    expect(document.querySelector('.cdk-overlay-backdrop')).toBeNull();
  });

  it('opens a component with its data, finds it by id and hands on its result', async () => {
    const service = TestBed.inject(DialogService);
    const closed = vi.fn();
    // `disableClose` keeps the dialog open through the Escape below, so the only result is the one
    // that the button gives.
    service
      .open<string>(RetryDialogComponent, { data: 'Offline', id: 'error', disableClose: true })
      .closed.subscribe(closed);
    expect(service.getDialogById('error')).toBeDefined();
    escape();
    const [dialog] = await findDialogs();
    expect(await dialog.getText()).toContain('Offline');
    await dialog.press('Retry');
    // Exactly one emission, with the value that the button passed to `close`.
    expect(closed.mock.calls).toEqual([['retry']]);
    expect(service.getDialogById('error')).toBeUndefined();
  });

  it('closes a component on Escape unless it forbids that', () => {
    const closed = vi.fn();
    TestBed.inject(DialogService).open(RetryDialogComponent).closed.subscribe(closed);
    escape();
    // Closing without a result still emits once, with undefined.
    expect(closed.mock.calls).toEqual([[undefined]]);
  });

  // Each row holds the data, the expected name and the expected description. In the second the
  // body's text has moved up to be the name, and no description is left.
  it.each([
    ['Offline', 'Offline', 'Check the connection.'],
    ['', 'Check the connection.', undefined],
  ])('has its text read with the title "%s"', async (data, name, description) => {
    TestBed.inject(DialogService).open(MessageDialogComponent, { data });
    // The names are set after rendering, so the attributes can be read only after this wait.
    await findDialogs();
    const dialog = document.querySelector('[role="dialog"]')!;
    // Follows the id in the attribute to its element, so a reference that leads nowhere gives
    // undefined as well.
    const textOf = (attribute: string) =>
      document.getElementById(dialog.getAttribute(attribute) ?? '')?.textContent ?? undefined;
    expect([textOf('aria-labelledby'), textOf('aria-describedby')]).toEqual([name, description]);
  });

  it('says that the phone app is needed, in a template and as a dialog of its own', async () => {
    // In the template there is no `DialogRef`: the button emits `closed`, and the page then
    // removes the dialog.
    fixture.componentInstance.needsApp.set(true);
    const [inPlace] = await findDialogs();
    await inPlace.press('Got it');
    expect(await findDialogs()).toHaveLength(0);
    // Nobody listens to `closed` here, so it is the injected `DialogRef` that closes it.
    TestBed.inject(DialogService).open(AppRequiredDialogComponent);
    const dialogs = await findDialogs();
    expect(dialogs).toHaveLength(1);
    await dialogs[0].press('Got it');
    expect(await findDialogs()).toHaveLength(0);
  });
});
