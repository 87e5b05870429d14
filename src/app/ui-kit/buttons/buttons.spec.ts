/*
 * Checks the buttons, the toggle switch and the star rating with clicks on rendered components.
 * One small host binds the switch to a form control, the other to a value that it may refuse to
 * change. Tests that depend on time install fake timers before they create the component, so that
 * its timers are under their control.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Component, signal } from '@angular/core';
import { vi } from 'vitest';
import { InFormDirective } from '../select/in-form.directive';
import { ButtonComponent } from './button.component';
import { StarRatingComponent } from './star-rating.component';
import { ToggleSwitchComponent } from './toggle-switch.component';
import { ToggleSwitchHarness } from './toggle-switch.harness';

@Component({
  selector: 'app-test-form',
  imports: [ReactiveFormsModule, InFormDirective, ToggleSwitchComponent],
  template: `<app-toggle-switch label="Early start" [formControl]="control" />`,
})
class TestFormComponent {
  readonly control = new FormControl(false);
}

@Component({
  selector: 'app-test-page',
  imports: [ToggleSwitchComponent],
  template: `<app-toggle-switch label="Child lock" [value]="isOn()" (valueChange)="save($event)" />`,
})
class TestPageComponent {
  readonly isOn = signal(false);
  /**
   * Accepts each change by writing it back, unless a test replaces it for one call.
   */
  readonly save = vi.fn((isOn: boolean) => this.isOn.set(isOn));
}

it('a button that is sliding away takes a click without an error', () => {
  const fixture = TestBed.createComponent(ButtonComponent);
  // An exception in a DOM listener does not come out of `click()`. It reaches the window as an
  // error event, so the test has to listen there.
  const onError = vi.fn((event: Event) => event.preventDefault());
  window.addEventListener('error', onError);
  // The element outlives its component and keeps its native click listener.
  fixture.destroy();
  (fixture.nativeElement as HTMLElement).click();
  window.removeEventListener('error', onError);
  expect(onError).not.toHaveBeenCalled();
});

describe('app-toggle-switch', () => {
  it('goes back when a change is refused before the next drawing, and can be flipped again', async () => {
    const fixture = TestBed.createComponent(TestPageComponent);
    const toggle = await TestbedHarnessEnvironment.loader(fixture).getHarness(ToggleSwitchHarness);
    // The refusal leaves `isOn` at false, so the binding sees no change and the switch itself must
    // put the box back.
    fixture.componentInstance.save.mockImplementationOnce(() => undefined);
    await toggle.toggle();
    expect(await toggle.isOn()).toBe(false);
    await toggle.toggle();
    // Had the box stayed checked after the refusal, this second click would have reported false.
    expect([await toggle.isOn(), fixture.componentInstance.isOn()]).toEqual([true, true]);
  });

  it('reports each value and follows its form', async () => {
    const fixture = TestBed.createComponent(TestFormComponent);
    const { control } = fixture.componentInstance;
    const toggle = await TestbedHarnessEnvironment.loader(fixture).getHarness(ToggleSwitchHarness);
    await toggle.toggle();
    expect([control.value, control.touched, await toggle.isOn()]).toEqual([true, true, true]);
    await toggle.toggle();
    expect(control.value).toBe(false);
    control.setValue(true);
    control.disable();
    expect([await toggle.isOn(), await toggle.isDisabled()]).toEqual([true, true]);
  });

  it('dims only when its knob has arrived', () => {
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(TestFormComponent);
    // The input must be drawn before it can be clicked.
    TestBed.tick();
    const element: HTMLElement = fixture.nativeElement;
    const isDimmed = (): boolean => !!element.querySelector('.dimmed');
    element.querySelector('input')!.click();
    fixture.componentInstance.control.disable();
    // The hold lasts 400 ms from the click: at 399 the switch is still bright, and one more
    // millisecond lets it dim.
    vi.advanceTimersByTime(399);
    TestBed.tick();
    expect(isDimmed()).toBe(false);
    vi.advanceTimersByTime(1);
    TestBed.tick();
    expect(isDimmed()).toBe(true);
  });
});

describe('app-star-rating', () => {
  it('reports only the last star of a quick series, and at once when the page goes', () => {
    vi.useFakeTimers();
    const fixture = TestBed.createComponent(StarRatingComponent);
    const report = vi.fn();
    fixture.componentInstance.ratingChange.subscribe(report);
    TestBed.tick();
    const stars = [...(fixture.nativeElement as HTMLElement).querySelectorAll('button')];
    // The clicks come at 0, 100 and 200 ms, each restarting the delay of 300 ms. The loop ends at
    // 300, so the report is due at 500: after 199 ms there is still none, and 1 ms later only the
    // 5 arrives.
    for (const star of [4, 2, 5]) {
      stars[star - 1].click();
      vi.advanceTimersByTime(100);
    }
    vi.advanceTimersByTime(199);
    expect(report).not.toHaveBeenCalled();
    vi.advanceTimersByTime(1);
    expect(report.mock.calls).toEqual([[5]]);
    stars[2].click();
    fixture.destroy();
    // Lets the full delay pass, to prove that the early report of star 3 is not followed by a
    // second one.
    vi.advanceTimersByTime(300);
    expect(report.mock.calls).toEqual([[5], [3]]);
  });
});
