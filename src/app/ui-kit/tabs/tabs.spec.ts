import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { TabGroupComponent } from './tab-group.component';
import { TabGroupHarness } from './tab-group.harness';
import { TabComponent, TabLabelDirective } from './tab.component';

@Component({
  selector: 'app-test-tabs',
  imports: [TabGroupComponent, TabComponent, TabLabelDirective],
  template: `
    <kivo-tab-group [(selectedIndex)]="index">
      <kivo-tab tabLabel="Day">Today</kivo-tab>
      <kivo-tab tabLabel="Month">
        <ng-template kivoTabLabel>This month</ng-template>
        May
      </kivo-tab>
      <kivo-tab tabLabel="Year" [disabled]="true">2025</kivo-tab>
    </kivo-tab-group>
  `,
})
class TestTabsComponent {
  readonly index = signal(0);
}

it('shows the chosen tab only, by click and by arrow keys, and never a disabled one', async () => {
  const fixture = TestBed.createComponent(TestTabsComponent);
  const tabs = await TestbedHarnessEnvironment.loader(fixture).getHarness(TabGroupHarness);
  expect(await tabs.getTabs()).toEqual(['Day', 'This month', 'Year']);
  expect(await tabs.getContent()).toBe('Today');
  await tabs.choose('This month');
  expect([await tabs.getContent(), fixture.componentInstance.index()]).toEqual(['May', 1]);
  await tabs.choose('Year');
  expect(await tabs.getContent()).toBe('May');
  const list = (fixture.nativeElement as HTMLElement).querySelector('[role=tablist]')!;
  list.dispatchEvent(new KeyboardEvent('keydown', { key: 'ArrowRight' }));
  expect(await tabs.getContent()).toBe('Today');
});
