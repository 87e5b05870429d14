import { expect, it } from 'vitest';
import {
  BRIDGE_RULES,
  OPTIMISER_RULES,
  WifiSetupSubStep as Step,
  WifiWizard,
  WizardRules,
  receiverRules,
} from './wifi-wizard';

const MOVES: Record<string, (wizard: WifiWizard) => unknown> = {
  offline: (wizard) => wizard.open(Step.PowerDevice),
  online: (wizard) => wizard.open(Step.AlreadyConnected),
  next: (wizard) => wizard.onSubStepCompleted(),
  password: (wizard) => wizard.onSubStepCompleted(Step.ConnectToDevice),
  wps: (wizard) => wizard.onSubStepCompleted(Step.WpsOnRouter),
  joined: (wizard) => wizard.onSubStepCompleted(Step.InstallationComplete),
  back: (wizard) => wizard.back(),
  phone: (wizard) => wizard.backByPhone(),
  method: (wizard) => wizard.navigateTo(Step.SetupMethod),
  router: (wizard) => wizard.navigateTo(Step.WpsOnRouter),
  search: (wizard) => wizard.navigateTo(Step.SearchingWifiNetworks),
  lost: (wizard) => wizard.onLostConnection(),
  denied: (wizard) => wizard.onNetworkPermissionDenied(),
  returned: (wizard) => wizard.navigateBackFromLocalNetworkSettingsPrompt(),
  failed: (wizard) => wizard.allowClosing(true),
  retried: (wizard) => wizard.allowClosing(false),
};
const DEVICES: Record<string, WizardRules> = {
  bridge: BRIDGE_RULES,
  optimiser: OPTIMISER_RULES,
  FZ74: receiverRules('FZ74'),
  JT74: receiverRules('JT74'),
};

function play(device: string, moves: string) {
  let screen = '';
  const ends: string[] = [];
  const tracked: string[] = [];
  const wizard = new WifiWizard(DEVICES[device], {
    changed: ({ currentSubStep, showBackButton, showCloseButton }) =>
      (screen = `${showBackButton ? '< ' : ''}${Step[currentSubStep]}${showCloseButton ? ' x' : ''}`),
    opened: (step) => tracked.push(`(${step})`),
    continued: (step) => tracked.push(step),
    left: () => ends.push('left'),
    finished: () => ends.push('finished'),
  });
  wizard.open();
  for (const move of moves.split(' ').filter(Boolean)) if (MOVES[move](wizard) === false) ends.push('leaves');
  return { shown: [screen, ...ends].join(', '), tracked: tracked.join(' ') };
}

const TO_CONNECTING = 'password next next next next';

it.each([
  ['bridge', '', 'LoadingConnectionStatus x'],
  ['bridge', 'offline back', '< PowerDevice x, left'],
  ['bridge', 'online next back', '< SetupMethod x, left'],
  ['bridge', 'online next wps next next method back', '< SetupMethod x, left'],
  ['bridge', 'offline next wps next next', 'WpsConnecting'],
  ['bridge', 'offline next wps next next method back', '< PowerDevice x'],
  ['bridge', 'offline next wps next next router back', '< SetupMethod x'],
  ['bridge', 'offline next wps next next denied', 'LocalNetworkSettingsPrompt'],
  ['bridge', 'offline next wps next next denied returned', 'WpsConnecting'],
  ['bridge', 'offline next password next next denied returned', 'SearchingWifiNetworks x'],
  ['bridge', 'offline next password next next next', 'WiFiSelection x'],
  ['bridge', `offline next ${TO_CONNECTING} lost`, 'ConnectToDevice'],
  ['bridge', `offline next ${TO_CONNECTING} failed lost`, 'ConnectToDevice x'],
  ['bridge', `offline next ${TO_CONNECTING} failed retried`, 'ConnectingBridge'],
  ['bridge', `offline next ${TO_CONNECTING} search next next method back`, '< PowerDevice x'],
  ['bridge', `offline next ${TO_CONNECTING} next next next`, 'None x, finished'],
  ['bridge', `offline next ${TO_CONNECTING} phone`, 'ConnectingBridge'],
  ['bridge', `offline next ${TO_CONNECTING} failed phone`, '< ConnectToDevice x'],
  ['bridge', `offline next ${TO_CONNECTING} lost phone`, '< SetupMethod x'],
  ['bridge', `offline next ${TO_CONNECTING} next phone`, 'InstallationComplete x, leaves'],
  ['bridge', 'online next phone', '< SetupMethod x, leaves'],
  ['optimiser', 'next back', '< PowerDevice x'],
  ['optimiser', `next ${TO_CONNECTING} retried`, 'ConnectingBridge x'],
  ['FZ74', 'next wps next next joined next next', 'InstallationComplete x, finished'],
  ['FZ74', 'next password next online back', '< AlreadyConnected x, left'],
  ['JT74', 'back', '< SetupMethod x, left'],
  ['JT74', 'wps next next joined', 'InstallationComplete'],
])('%s: "%s" shows "%s"', (device, moves, shown) => {
  expect(play(device, moves).shown).toBe(shown);
});

it('tells of moves forward and of jumps, but not of the way back, the prompt or a lost connection', () => {
  expect(play('JT74', 'wps back password next next denied returned next next lost method').tracked).toBe(
    '(SetupMethod) WpsOnRouter ConnectToDevice ConnectToDeviceWifi SearchingWifiNetworks WiFiSelection ' +
      'ConnectingFzLumo SetupMethod',
  );
});
