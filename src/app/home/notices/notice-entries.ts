import { Signal, computed, inject, signal } from '@angular/core';
import { hasRoomsOrHeatPump } from '../../core/home/home';
import { whenHome } from '../../core/home/when-home';
import { HomeNotice, HomeTile } from '../../core/home-slots/home-slots';
import { AppVersionOsAndBundleService } from '../../host/bridge/app-version-os-and-bundle.service';
import { HomeDevicesService } from '../home-screen/home-devices.service';
import { AddDeviceWidgetService, ShopWidgetService } from './dismissible-widgets.service';

const whenNoZones = (): Signal<boolean> => whenHome((home) => !hasRoomsOrHeatPump(home));

export const unfinishedInstallation = (): HomeNotice => ({
  id: 'unfinished-installation',
  visible: inject(HomeDevicesService).hasUnfinishedInstallation,
  load: async () => (await import('./unfinished-installation-widget.component')).UnfinishedInstallationWidgetComponent,
});

export function mountingErrors(): HomeNotice {
  const devices = inject(HomeDevicesService);
  return {
    id: 'mounting-errors',
    visible: computed(() => devices.mountingErrorCodeDevices().length > 0),
    load: async () => (await import('./mounting-errors.component')).MountingErrorsComponent,
  };
}

export function addDevice(): HomeNotice {
  const { isDismissed } = inject(AddDeviceWidgetService);
  const hasNoZones = whenNoZones();
  const { hasDevices } = inject(HomeDevicesService);
  return {
    id: 'add-device',
    visible: computed(() => hasNoZones() && !isDismissed()),
    load: async () => (await import('./add-device-widget.component')).AddDeviceWidgetComponent,
    inputs: computed(() => ({ additional: hasDevices() })),
  };
}

export function shop(): HomeNotice {
  const { isDismissed } = inject(ShopWidgetService);
  const hasNoZones = whenNoZones();
  const { hasDevices } = inject(HomeDevicesService);
  return {
    id: 'shop',
    visible: computed(() => hasNoZones() && !hasDevices() && !isDismissed()),
    load: async () => (await import('./shop-widget.component')).ShopWidgetComponent,
  };
}

export function depletedBattery(): HomeNotice {
  const { devicesDepletedBatterySerialNumbers: depleted } = inject(HomeDevicesService);
  return {
    id: 'depleted-battery',
    visible: computed(() => depleted().length > 0),
    load: async () => (await import('./depleted-battery-notification.component')).DepletedBatteryNotificationComponent,
    inputs: computed(() => ({ devicesWithDepletedBattery: depleted() })),
  };
}

/** Empty batteries come first. */
export function lowBattery(): HomeNotice {
  const { devicesDepletedBatterySerialNumbers: depleted, devicesLowBatterySerialNumbers: low } =
    inject(HomeDevicesService);
  return {
    id: 'low-battery',
    visible: computed(() => !depleted().length && low().length > 0),
    load: async () => (await import('./low-battery-notification.component')).LowBatteryNotificationComponent,
    inputs: computed(() => ({ devicesWithLowBattery: low() })),
  };
}

export const torvella = (): HomeTile => ({
  id: 'torvella',
  visible: whenHome(({ partner }) => partner === 'TORVELLA'),
  load: async () => (await import('./partner-torvella-widget.component')).PartnerTorvellaWidgetComponent,
});

export const kaldero = (): HomeTile => ({
  id: 'kaldero',
  visible: signal(inject(AppVersionOsAndBundleService).appBundle === 'KALDERO'),
  load: async () => (await import('./kaldero-widget.component')).KalderoWidgetComponent,
});
