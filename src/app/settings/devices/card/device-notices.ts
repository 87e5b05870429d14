import { DeviceViewModel } from '../../../core/devices/device';
import {
  hasInstructions,
  isBridgeDevice,
  isRadiatorThermostat,
  isRoomDevice,
  isThreadBorderRouterDevice,
} from '../../../core/devices/device-models';
import { HelpCenterArticleKey } from '../../../ui-kit/behaviours/help-center-article-links';
import type { SymbolName } from '../../../ui-kit/icons/symbol-names';
import { NotificationMessageType } from '../../../ui-kit/notices/notification-message-type';

interface DeviceNotice {
  type: NotificationMessageType;
  icon: SymbolName;
  title: string;
  subtitle: string;
  button: string;
  article: HelpCenterArticleKey;
}

function batteryNotice({ type, batteryState }: DeviceViewModel, isLineLumo: boolean): DeviceNotice | undefined {
  const isRadiator = isRadiatorThermostat(type);
  const help: Pick<DeviceNotice, 'article' | 'button'> =
    isLineLumo && isRadiator
      ? { article: 'chargeRadiatorThermostat', button: $localize`How to charge the battery` }
      : { article: 'changeBatteries', button: $localize`How to change the batteries` };

  if (batteryState === 'LOW')
    return {
      ...help,
      type: NotificationMessageType.Warning,
      icon: 'battery-low',
      title: isLineLumo ? $localize`Battery is running low` : $localize`Batteries are running low`,
      subtitle: isLineLumo
        ? $localize`Charge or replace the battery soon to prevent the device from going offline.`
        : $localize`Replace the batteries soon to prevent the device from going offline.`,
    };
  if (batteryState !== 'DEPLETED') return undefined;
  return {
    ...help,
    type: NotificationMessageType.Error,
    icon: 'battery-depleted',
    title: isRadiator ? $localize`Charge Device Battery` : $localize`Replace Device Batteries`,
    subtitle: isRadiator
      ? $localize`The device has shut off due to insufficient power. Charge the battery with a USB-C charging cable to prevent it from going offline.`
      : $localize`The display for this device has shut off due to insufficient power. Insert three fresh AAA alkaline batteries (LR03) into the device via the back panel to prevent it from going offline.`,
  };
}

/** Whether adding a device leads to the steps that connect it, also when they were left in the middle. */
const isConnectedByAdding = (type: string): boolean =>
  isThreadBorderRouterDevice(type) || (isRoomDevice(type) && hasInstructions(type));

/** "Find the cause" of an offline room leads here. A device that is still being installed has not lost anything. */
function offlineNotice({ type, connection, isUnfinishedSetup }: DeviceViewModel): DeviceNotice | undefined {
  if (connection.state === 'CONNECTED') return undefined;
  const check = isBridgeDevice(type)
    ? $localize`Check that it has power and that your router is connected to the Internet.`
    : $localize`Check that it has power and is within range of its network.`;
  const addAgain = $localize`If it has never been connected, choose “Add device” in the kivo\u2060° app and scan its code again.`;
  const advice = [...(isUnfinishedSetup ? [] : [check]), ...(isConnectedByAdding(type) ? [addAgain] : [])];
  if (!advice.length) return undefined;
  return {
    type: NotificationMessageType.Error,
    icon: 'offline',
    title: $localize`This device is offline`,
    subtitle: advice.join(' '),
    button: $localize`Get help`,
    article: 'deviceOffline',
  };
}

/** What the user can do for a device that needs them. */
export const deviceNotices = (device: DeviceViewModel, isLineLumo: boolean): DeviceNotice[] =>
  [offlineNotice(device), batteryNotice(device, isLineLumo)].filter((notice) => !!notice);
