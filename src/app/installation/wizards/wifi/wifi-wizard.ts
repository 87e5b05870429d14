/** The order matters: a jump takes every step from its target upwards off the way back. */
export enum WifiSetupSubStep {
  None,
  PowerDevice,
  SetupMethod,
  ConnectToDevice,
  ConnectToDeviceWifi,
  SearchingWifiNetworks,
  LocalNetworkSettingsPrompt,
  WiFiSelection,
  ConnectingBridge,
  InstallationComplete,
  WpsOnRouter,
  WpsOnDevice,
  WpsConnecting,
  AlreadyConnected,
  LoadingConnectionStatus,
  LoadingConnectionStatusError,
}
const Step = WifiSetupSubStep;

/** What differs in the wizard from one device to the next. */
export interface WizardRules {
  first: WifiSetupSubStep;
  /** What the monitoring calls the step that hands over the password. */
  connectingStepName: string;
  /** The first step shows the back button whatever this says. */
  backShownOn: readonly WifiSetupSubStep[];
  closeHiddenOn: readonly WifiSetupSubStep[];
  /** The wizard ends by closing its panel, and the connecting steps may show and hide the close button. */
  isBridge?: boolean;
}

const BACK_SHOWN_ON = [Step.SetupMethod, Step.ConnectToDevice, Step.WpsOnRouter, Step.WpsOnDevice];

export const BRIDGE_RULES: WizardRules = {
  first: Step.LoadingConnectionStatus,
  connectingStepName: 'ConnectingBridge',
  backShownOn: [Step.PowerDevice, ...BACK_SHOWN_ON],
  closeHiddenOn: [Step.ConnectingBridge, Step.WpsConnecting],
  isBridge: true,
};

export const OPTIMISER_RULES: WizardRules = {
  first: Step.PowerDevice,
  connectingStepName: 'ConnectingVlmLumo',
  backShownOn: BACK_SHOWN_ON,
  closeHiddenOn: [],
};

/** A JT74 has been wired before it gets here, so it has power and its installation ends with the wizard. */
export const receiverRules = (deviceType: string): WizardRules => ({
  first: deviceType === 'JT74' ? Step.SetupMethod : Step.PowerDevice,
  connectingStepName: 'ConnectingFzLumo',
  backShownOn: BACK_SHOWN_ON,
  closeHiddenOn: deviceType === 'JT74' ? [Step.InstallationComplete] : [],
});

const FOLLOWING: Partial<Record<WifiSetupSubStep, WifiSetupSubStep>> = {
  [Step.AlreadyConnected]: Step.SetupMethod,
  [Step.PowerDevice]: Step.SetupMethod,
  [Step.ConnectToDevice]: Step.ConnectToDeviceWifi,
  [Step.ConnectToDeviceWifi]: Step.SearchingWifiNetworks,
  [Step.SearchingWifiNetworks]: Step.WiFiSelection,
  [Step.WiFiSelection]: Step.ConnectingBridge,
  [Step.ConnectingBridge]: Step.InstallationComplete,
  [Step.WpsOnRouter]: Step.WpsOnDevice,
  [Step.WpsOnDevice]: Step.WpsConnecting,
};

const isBeforeFirst = (step = Step.None): boolean => step === Step.None || step === Step.AlreadyConnected;

export interface WizardState {
  currentSubStep: WifiSetupSubStep;
  showBackButton: boolean;
  showCloseButton: boolean;
}

export const INITIAL_STATE: WizardState = { currentSubStep: Step.None, showBackButton: true, showCloseButton: true };

export interface WizardListener {
  changed(state: WizardState): void;
  /** The wizard has opened on the step of this name. */
  opened(step: string): void;
  /** The wizard has moved forward or jumped to the step of this name. */
  continued(step: string): void;
  /** The user has gone back from the first step. */
  left(): void;
  finished(): void;
}

/** The steps that bring a device onto the Wi-Fi, the way back through them, and the two buttons of the header. */
export class WifiWizard {
  private state = INITIAL_STATE;
  private readonly previousSubSteps = [Step.None];
  private subStepBeforeLocalNetworkSettingsPrompt = Step.None;
  private isFinished = false;

  constructor(
    private readonly rules: WizardRules,
    private readonly listener: WizardListener,
  ) {}

  /** Starts over once the connection of the device is known. */
  open(step = this.rules.first): void {
    this.previousSubSteps.splice(1);
    const isKnown = step !== Step.LoadingConnectionStatus;
    this.set({ currentSubStep: step, showBackButton: isKnown });
    if (isKnown) this.listener.opened(this.nameOf(step));
  }

  /** `next` counts where a step has no fixed successor. A step without a back button is never returned to. */
  onSubStepCompleted(next?: WifiSetupSubStep): void {
    if (this.isFinished) return;
    const { currentSubStep: current, showBackButton } = this.state;
    if (showBackButton) this.previousSubSteps.push(current);
    this.isFinished = current === Step.InstallationComplete;
    this.moveTo(this.isFinished && this.rules.isBridge ? Step.None : (FOLLOWING[current] ?? next ?? current));
    if (this.isFinished) this.listener.finished();
  }

  navigateTo(target: WifiSetupSubStep): void {
    while ((this.previousSubSteps.at(-1) ?? Step.None) >= target) this.previousSubSteps.pop();
    this.moveTo(target);
  }

  back(): void {
    const previous = this.previousSubSteps.pop();
    if (isBeforeFirst(previous)) this.listener.left();
    else this.set({ currentSubStep: previous, showBackButton: true, showCloseButton: true });
  }

  /** For the phone's own back button, which the user also presses where the header has none. False: it leaves. */
  backByPhone(): boolean {
    const { currentSubStep: current, showCloseButton } = this.state;
    if (current === Step.None || current === Step.InstallationComplete) return false;
    // Nothing interrupts a Bridge that is taking over the password.
    if (!showCloseButton && this.rules.closeHiddenOn.includes(current)) return true;
    // After a lost connection the current step already lies on the way back.
    if (this.previousSubSteps.at(-1) === current) this.previousSubSteps.pop();
    if (isBeforeFirst(this.previousSubSteps.at(-1))) return false;
    this.back();
    return true;
  }

  onLostConnection(): void {
    this.set({ currentSubStep: Step.ConnectToDevice });
  }

  onNetworkPermissionDenied(): void {
    this.subStepBeforeLocalNetworkSettingsPrompt = this.state.currentSubStep;
    this.show(Step.LocalNetworkSettingsPrompt);
  }

  navigateBackFromLocalNetworkSettingsPrompt(): void {
    this.show(this.subStepBeforeLocalNetworkSettingsPrompt);
  }

  /** A connecting step has come to rest, or works again. */
  allowClosing(showCloseButton: boolean): void {
    if (this.rules.isBridge) this.set({ showCloseButton });
  }

  private moveTo(step: WifiSetupSubStep): void {
    if (step !== Step.None) this.listener.continued(this.nameOf(step));
    this.show(step, !this.rules.closeHiddenOn.includes(step));
  }

  private show(currentSubStep: WifiSetupSubStep, showCloseButton = this.state.showCloseButton): void {
    this.set({ currentSubStep, showBackButton: this.rules.backShownOn.includes(currentSubStep), showCloseButton });
  }

  private set(change: Partial<WizardState>): void {
    this.state = { ...this.state, ...change };
    this.listener.changed(this.state);
  }

  private nameOf(step: WifiSetupSubStep): string {
    return step === Step.ConnectingBridge ? this.rules.connectingStepName : Step[step];
  }
}
