import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component, Type } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { Router, RouterLink, provideRouter } from '@angular/router';
import { describe, expect, it, vi } from 'vitest';
import { DropDownListItemComponent } from './drop-down-list-item.component';
import { DropDownListTriggerDirective } from './drop-down-list-trigger.directive';
import { DropDownListComponent } from './drop-down-list.component';
import { InFormDirective } from './in-form.directive';
import { OptionComponent } from './option.component';
import { SegmentControlItemComponent } from './segment-control-item.component';
import { SegmentControlComponent } from './segment-control.component';
import { SegmentControlHarness } from './segment-control.harness';
import { SelectComponent } from './select.component';
import { SelectHarness } from './select.harness';

async function show<T>(component: Type<T>): Promise<ComponentFixture<T>> {
  const fixture = TestBed.createComponent(component);
  document.body.append(fixture.nativeElement);
  await fixture.whenStable();
  return fixture;
}

const active = () => document.activeElement as HTMLElement;
const KEY_CODES: Record<string, number> = { Enter: 13, Escape: 27, ArrowUp: 38, ArrowDown: 40 };
const press = (key: string) =>
  active().dispatchEvent(new KeyboardEvent('keydown', { key, keyCode: KEY_CODES[key], bubbles: true }));
const settle = () => new Promise((resolve) => setTimeout(resolve));

@Component({
  imports: [DropDownListComponent, DropDownListItemComponent, DropDownListTriggerDirective],
  template: `
    <button type="button" [appDropDownListTriggerFor]="list">Open</button>
    <ng-template #list>
      <app-drop-down-list>
        @for (name of ['Bath', 'Hall', 'Attic']; track name) {
          <app-drop-down-list-item (selected)="selected(name)">{{ name }}</app-drop-down-list-item>
        }
      </app-drop-down-list>
    </ng-template>
  `,
})
class RoomListComponent {
  readonly selected = vi.fn();
}

@Component({
  imports: [ReactiveFormsModule, InFormDirective, SelectComponent, OptionComponent],
  template: `
    <app-select [formControl]="control">
      <app-option [value]="1">One</app-option>
      <app-option [value]="2"> Two </app-option>
    </app-select>
  `,
})
class NumberSelectComponent {
  readonly control = new FormControl<unknown>('1');
}

@Component({
  imports: [SegmentControlComponent, SegmentControlItemComponent],
  template: `
    <app-segment-control [activeSegment]="5" (activeSegmentChange)="changed($event)">
      <app-segment-control-item>Day</app-segment-control-item>
      <app-segment-control-item>Week</app-segment-control-item>
      <app-segment-control-item disabled>Month</app-segment-control-item>
    </app-segment-control>
  `,
})
class PeriodComponent {
  readonly changed = vi.fn();
}

describe('drop-down list', () => {
  it('is led by the keyboard and gives the focus back', async () => {
    const fixture = await show(RoomListComponent);
    const button = fixture.nativeElement.querySelector('button') as HTMLButtonElement;
    const open = async () => {
      button.click();
      await fixture.whenStable();
      await settle();
    };

    await open();
    expect(active().textContent.trim()).toBe('Bath');
    press('ArrowDown');
    press('Enter');
    expect(fixture.componentInstance.selected.mock.calls).toEqual([['Hall']]);
    expect(active()).toBe(button);

    await open();
    press('ArrowUp');
    expect(active().textContent.trim()).toBe('Attic');
    press('Escape');
    expect(fixture.componentInstance.selected).toHaveBeenCalledOnce();
    expect(document.querySelector('app-drop-down-list')).toBeNull();
    expect(active()).toBe(button);
  });
});

describe('select', () => {
  it('shows the option of exactly its value and reports a choice once', async () => {
    const fixture = await show(NumberSelectComponent);
    const { control } = fixture.componentInstance;
    const select = await TestbedHarnessEnvironment.loader(fixture).getHarness(SelectHarness);
    const changes = vi.fn();
    control.valueChanges.subscribe(changes);

    expect(await select.getText()).toBe('');
    await select.choose('Two');
    expect(await select.getText()).toBe('Two');
    expect(changes.mock.calls).toEqual([[2]]);
  });
});

@Component({
  imports: [RouterLink, SegmentControlComponent, SegmentControlItemComponent],
  template: `
    <app-segment-control>
      <app-segment-control-item routerLink="/Day">Day</app-segment-control-item>
      <app-segment-control-item routerLink="/Week">Week</app-segment-control-item>
    </app-segment-control>
  `,
})
class PagesComponent {}

describe('segment control', () => {
  it('has one active segment and reports each choice once', async () => {
    const fixture = await show(PeriodComponent);
    const control = await TestbedHarnessEnvironment.loader(fixture).getHarness(SegmentControlHarness);
    expect(await control.getActive()).toBe('Day');
    for (const label of ['Day', 'Week', 'Week', 'Month']) await control.choose(label);
    expect(await control.getActive()).toBe('Week');
    expect(fixture.componentInstance.changed.mock.calls).toEqual([[1]]);
  });

  it('shows the open page where its segments are links', async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([{ path: '**', children: [] }])] });
    const fixture = await show(PagesComponent);
    const control = await TestbedHarnessEnvironment.loader(fixture).getHarness(SegmentControlHarness);
    for (const page of ['Week', 'Day']) {
      await TestBed.inject(Router).navigateByUrl(`/${page}/details`);
      expect(await control.getActive()).toBe(page);
    }
  });
});
