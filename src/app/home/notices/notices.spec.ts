import { Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { PersistedStorageService } from '../../core/stored-items/persisted-storage.service';
import { PublicTariffAPI } from '../../core/tariffs/public-tariff-api.service';
import { AnalyticsService } from '../../host/analytics/analytics.service';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { AddDeviceWidgetComponent } from './add-device-widget.component';
import { DepletedBatteryNotificationComponent } from './depleted-battery-notification.component';
import { AddDeviceWidgetService } from './dismissible-widgets.service';
import { MountingErrorCodeWidgetComponent } from './mounting-error-code-widget.component';

const goTo = { device: vi.fn(async () => true), roomsAndDevices: vi.fn(async () => true) };
const trackEvent = vi.fn();

async function show(component: Type<unknown>, inputs: Record<string, unknown>, canClose = false) {
  vi.clearAllMocks();
  const items: Record<string, string> = {};
  const storage = {
    getItem: async (key: string) => items[key],
    setItem: (key: string, value: string) => (items[key] = value),
  };
  TestBed.configureTestingModule({
    providers: [
      { provide: GoToNavigator, useValue: goTo },
      { provide: AnalyticsService, useValue: { trackEvent } },
      { provide: PersistedStorageService, useValue: storage },
      { provide: PublicTariffAPI, useValue: { canAccessElectricityPrices$: of(canClose) } },
    ],
  });
  const fixture = TestBed.createComponent(component);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  await fixture.whenStable();
  const element = fixture.nativeElement as HTMLElement;
  const button = (text: string) =>
    Array.from(element.querySelectorAll('button')).find(
      (one) => one.textContent.includes(text) || one.getAttribute('aria-label') === text,
    );
  return { element, button, items, fixture };
}

it.each([
  [['DX1'], 'One of your devices needs to be charged.', 'View Device', 'device'],
  [['XU1'], 'One of your devices needs new batteries.', 'View Device', 'device'],
  [['DX1', 'XU1'], 'Two or more of your devices require action', 'View Devices', 'roomsAndDevices'],
] as const)('empty batteries of %j', async (devicesWithDepletedBattery, text, action, target) => {
  const { element, button } = await show(DepletedBatteryNotificationComponent, { devicesWithDepletedBattery });
  expect(element.textContent).toContain(text);
  button(action)!.click();
  expect(goTo[target]).toHaveBeenCalledOnce();
});

it('cuts long lists of devices for the analytics only', async () => {
  const devicesWithDepletedBattery = Array.from({ length: 20 }, (_, index) => `DX${index}`.padEnd(12, '0'));
  await show(DepletedBatteryNotificationComponent, { devicesWithDepletedBattery });
  const [, , { event_value }] = trackEvent.mock.lastCall as [string, string, { event_value: string }];
  expect(event_value).toHaveLength(99);
});

it.each([
  ['E1', 'A device has an E1 mounting error'],
  ['V4_E', 'A device has a mounting error'],
])('mounting error %s', async (mountingErrorCode, title) => {
  const { element } = await show(MountingErrorCodeWidgetComponent, {
    serialNoToErrorCode: { serialNo: 'DX1', mountingErrorCode },
  });
  expect(element.querySelector('h2')!.textContent.trim()).toBe(title);
});

it('lets only users of electricity prices close a tile, for good', async () => {
  const { button, items } = await show(AddDeviceWidgetComponent, {}, true);
  const widget = TestBed.inject(AddDeviceWidgetService);
  expect(widget.isDismissed()).toBe(false);
  button('Close')!.click();
  expect(widget.isDismissed()).toBe(true);
  expect(Date.parse(items['addDeviceWidgetDismissed'])).not.toBeNaN();

  TestBed.resetTestingModule();
  expect((await show(AddDeviceWidgetComponent, {})).button('Close')).toBeUndefined();
});
