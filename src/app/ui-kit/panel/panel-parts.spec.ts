/*
 * Checks the header, the info button and the bottom shadow in the rendered document. The first two
 * share a test component and are driven through harnesses, which find buttons by their labels; the
 * shadow is checked on the body's class with a mocked page height.
 */
import { TestbedHarnessEnvironment } from '@angular/cdk/testing/testbed';
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { vi } from 'vitest';
import { BottomSheetHarness } from './bottom-sheet.harness';
import { BottomShadowService } from './bottom-shadow.service';
import { InfoIconButtonComponent } from './info-icon-button.component';
import { PanelHeaderComponent } from './panel-header.component';
import { PanelHeaderHarness } from './panel-header.harness';

@Component({
  selector: 'app-test-panel',
  imports: [PanelHeaderComponent, InfoIconButtonComponent],
  template: `
    <app-panel-header
      titleText="Bath"
      leftButton="BACK"
      rightButton="ELLIPSIS"
      [isRightButtonDisabled]="isDisabled()"
      [dropDownList]="more"
      (leftBtnClick)="back()"
      (rightBtnClick)="right()"
    />
    <ng-template #more><button>Remove device</button></ng-template>
    <app-info-icon-button titleText="Early start">Rooms are warm in time.</app-info-icon-button>
  `,
})
class TestPanelComponent {
  /**
   * Starts disabled, so one test can press the same button before and after it is enabled.
   */
  readonly isDisabled = signal(true);
  readonly back = vi.fn();
  readonly right = vi.fn();
}

it('app-panel-header names its buttons, opens the list of the right one, and keeps disabled ones still', async () => {
  const fixture = TestBed.createComponent(TestPanelComponent);
  const page = fixture.componentInstance;
  const header = await TestbedHarnessEnvironment.loader(fixture).getHarness(PanelHeaderHarness);
  expect([await header.getTitle(), await header.getButtons()]).toEqual(['Bath', ['Back', 'Menu']]);
  await header.press('Back');
  expect(page.back).toHaveBeenCalledTimes(1);
  // A disabled button fires no click, so neither the output nor the list reacts.
  await header.press('Menu');
  expect(page.right).not.toHaveBeenCalled();
  expect(document.body.textContent).not.toContain('Remove device');
  // The next harness call runs change detection before it looks for the button, so no explicit
  // step is needed here.
  page.isDisabled.set(false);
  await header.press('Menu');
  expect(page.right).toHaveBeenCalledTimes(1);
  expect(document.body.textContent).toContain('Remove device');
});

it('app-info-icon-button explains itself in a sheet that can be closed', async () => {
  const fixture = TestBed.createComponent(TestPanelComponent);
  // The sheet opens outside the fixture's element, where the fixture's own loader would not find
  // it.
  const root = TestbedHarnessEnvironment.documentRootLoader(fixture);
  // No harness has rendered the fixture yet, and the label searched for next is a binding.
  await fixture.whenStable();
  (fixture.nativeElement as HTMLElement).querySelector<HTMLElement>('[aria-label="Early start"]')!.click();
  const sheet = await root.getHarness(BottomSheetHarness);
  expect(await sheet.getTitle()).toBe('Early start');
  expect(await (await sheet.host()).text()).toContain('Rooms are warm in time.');
  await sheet.close();
  // Closing may take a while, so the search is repeated until no sheet is left.
  await vi.waitFor(async () => expect(await root.getAllHarnesses(BottomSheetHarness)).toHaveLength(0));
});

// The two rows sit on either side of the limit: 4 px left counts as the end of the page, 5 px does
// not.
it.each([
  { left: 4, hasShadow: false },
  { left: 5, hasShadow: true },
])('BottomShadowService with $left px left to scroll: shadow $hasShadow', ({ left, hasShadow }) => {
  vi.spyOn(document.body, 'scrollHeight', 'get').mockReturnValue(window.innerHeight + left);
  // Begins with the opposite of the expected state, so a call that did nothing would fail in both
  // rows.
  document.body.classList.toggle('bottom-shadow', !hasShadow);
  BottomShadowService.toggleBottomShadow();
  expect(document.body.classList.contains('bottom-shadow')).toBe(hasShadow);
});
