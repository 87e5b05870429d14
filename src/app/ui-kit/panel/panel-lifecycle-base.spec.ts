/*
 * Runs a small route component built on PanelLifecycleBase through a router and looks for its
 * panel in the document. Spies and signals stand in for the navigation services, so each way back
 * can be chosen and counted. They are shared and reset before each test, while open() sets up the
 * module and has to come before anything is injected.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Router, provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { Subject, firstValueFrom } from 'rxjs';
import { vi } from 'vitest';
import { WebViewService } from '../../host/bridge/web-view.service';
import { NavigationService } from '../../host/navigation/navigation.service';
import { StackRouter } from '../../host/navigation/stack-router.service';
import { DialogService } from '../dialog/dialog.service';
import { PanelAnimationService } from './panel-animation.service';
import { PanelLifecycleBase } from './panel-lifecycle-base';
import { PanelStateService } from './panel-state.service';

/**
 * The base class requires a template among its view children and shows it as the panel's content.
 */
@Component({ selector: 'app-test-lifecycle', template: `<ng-template>The room</ng-template>` })
class TestLifecycleComponent extends PanelLifecycleBase {}

@Component({ selector: 'app-test-home', template: '' })
class TestHomeComponent {}

describe('PanelLifecycleBase', () => {
  const home = vi.fn();
  const closePanel$ = new Subject<void>();
  const stack = {
    active: signal(false),
    canPop: signal(true),
    popAll: vi.fn(),
    reportCantPopErrorAndHardReset: vi.fn(),
  };
  const panel = (): Element | null => document.querySelector('.b-panel');
  // Bubbling lets listeners above the body hear the key.
  const escape = (): boolean =>
    document.body.dispatchEvent(new KeyboardEvent('keydown', { key: 'Escape', bubbles: true, cancelable: true }));
  let harness: RouterTestingHarness;

  async function open(url = '/room/1'): Promise<TestLifecycleComponent> {
    TestBed.configureTestingModule({
      providers: [
        provideRouter([
          { path: 'room/:id', component: TestLifecycleComponent },
          { path: '**', component: TestHomeComponent },
        ]),
        { provide: NavigationService, useValue: { goTo: { home } } },
        { provide: StackRouter, useValue: stack },
        { provide: WebViewService, useValue: { closePanel$ } },
      ],
    });
    // Starts on another page, so that the panel's route is entered by a navigation. The second
    // call also checks that the expected component was activated.
    harness = await RouterTestingHarness.create('/home');
    return harness.navigateByUrl(url, TestLifecycleComponent);
  }

  beforeEach(() => {
    home.mockClear();
    stack.popAll.mockClear();
    stack.reportCantPopErrorAndHardReset.mockClear();
    stack.active.set(false);
    stack.canPop.set(true);
  });

  it('opens, tells everybody, and takes "animate" out of the address', async () => {
    await open('/room/1?animate=true');
    expect(panel()?.textContent).toBe('The room');
    expect(location.search).toBe('');
    // The state was published while the panel opened, so this ends only if a late subscriber still
    // gets it.
    expect(await firstValueFrom(TestBed.inject(PanelStateService).getOpenPanelObservable())).toBe(true);
  });

  it('waits for the end of a dialog, which it would cover', async () => {
    await open();
    // Going from room 1 straight to room 2 would keep the same component, whose openOnce has
    // already run.
    await harness.navigateByUrl('/home');
    const dialog = TestBed.inject(DialogService).open(TestHomeComponent);
    await harness.navigateByUrl('/room/2');
    expect(panel()).toBeNull();
    dialog.close();
    // The closed dialog lets the panel attach; its text is there only after change detection.
    TestBed.tick();
    expect(panel()?.textContent).toBe('The room');
  });

  it('tells late content, too, that the panel stands', async () => {
    await open();
    await firstValueFrom(TestBed.inject(PanelAnimationService).getExpandAnimationDone());
    // Subscribes when the panel already stands. The BehaviorSubject repeats its value; without
    // that, this would wait until the test times out.
    await firstValueFrom(TestBed.inject(PanelAnimationService).getExpandAnimationDone());
  });

  // The rows follow the branches of navigateBack: active is asked first, and canPop counts only
  // when active is true.
  it.each([
    { name: 'home in a browser', active: false, canPop: true, way: home },
    { name: "to the tab's first page in the phone app", active: true, canPop: true, way: stack.popAll },
    { name: 'by a reset when there is none', active: true, canPop: false, way: stack.reportCantPopErrorAndHardReset },
  ])('goes back $name, once, after it has collapsed', async ({ active, canPop, way }) => {
    await open();
    // Can be set after opening, because the way back is chosen only when the collapse has ended.
    stack.active.set(active);
    stack.canPop.set(canPop);
    escape();
    // The second press finds isCloseTriggered set and must not lead to a second navigation.
    escape();
    await vi.waitFor(() => expect(panel()).toBeNull());
    expect(way).toHaveBeenCalledTimes(1);
  });

  it('disappears at once and goes nowhere else when its route is left, also while it collapses', async () => {
    await open();
    // Begins a collapse that the navigation then interrupts: ngOnDestroy cancels it, so its end
    // cannot call navigateBack.
    closePanel$.next();
    await TestBed.inject(Router).navigateByUrl('/elsewhere');
    expect(panel()).toBeNull();
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(home).not.toHaveBeenCalled();
  });

  it('stays open for Escape while something is being sent', async () => {
    const lifecycle = await open();
    lifecycle.busy.set(true);
    escape();
    expect(panel()).not.toBeNull();
    // Clears busy first, so that closeOnEsc alone has to keep the panel open.
    lifecycle.busy.set(false);
    lifecycle.closeOnEsc = false;
    escape();
    await new Promise((resolve) => setTimeout(resolve, 20));
    expect(panel()).not.toBeNull();
  });
});
