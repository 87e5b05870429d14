import { Injectable, inject } from '@angular/core';
import { DataDogService } from '../../../background/monitoring/data-dog.service';
import { Instruction } from '../../../core/instructions/instruction';
import { CatalogueId, CatalogueSystem, CompatibilityStatus } from './catalogue-system';
import { IncompatibleCase } from './verdicts';

/** Tells the monitoring how the installation of a device goes. */
@Injectable({ providedIn: 'root' })
export class InstallationDatadogRumService {
  static readonly DOMAIN_NAME = 'installation';
  private readonly monitoring = inject(DataDogService);

  // The circumstances that every later action carries
  initializeMdc = (context: { device: { serialNumber: string }; system: object }) => this.monitoring.setMdc(context);
  setDeviceType = (deviceType: string) => this.monitoring.updateMdc({ device: { deviceType } });
  setUiState = (uiState: string) => this.monitoring.updateMdc({ uiState });
  setInstructions = ({ id, instructionType, status, state, progress }: Instruction) =>
    this.monitoring.updateMdc({ instructions: { id, instructionType, status, state, progress } });
  setFlowStepId = (flowStepId: string | undefined) => this.monitoring.updateMdc({ flowStepId });
  unsetFlowStepId = () => this.setFlowStepId(undefined);
  setSystemInfo = (systemId: CatalogueId, status: CompatibilityStatus, allYellowFlagsResolved: boolean) =>
    this.setSystemInfoWithBoiler(systemId, undefined, status, allYellowFlagsResolved);
  setSystemInfoWithBoiler = (
    systemId: CatalogueId,
    boilerId: CatalogueId | undefined,
    status: CompatibilityStatus,
    allYellowFlagsResolved: boolean,
  ) => this.monitoring.updateMdc({ system: { systemId, boilerId, status, allYellowFlagsResolved } });
  setBridgeModelId = (bridgeModelId: CatalogueId) => this.monitoring.updateMdc({ system: { bridgeModelId } });
  setBridgingRequired = () => this.monitoring.updateMdc({ bridgingRequired: true });
  setIncompleteInstallation = () => this.monitoring.updateMdc({ incompleteInstallation: true });

  // Choosing the heating system
  trackSearchText = (searchText: string) => this.track('searchText', { searchText });
  trackClickOnSystem = (system: CatalogueSystem, status: CompatibilityStatus, incompatibleCase: IncompatibleCase) =>
    this.track('clickOnSystem', { systemId: system.id, modelName: system.modelName, status, incompatibleCase });
  trackConfirmSystem = (systemId: CatalogueId) => this.track('confirmSystem', { systemId });
  trackConfirmSystemWithBoiler = (systemId: CatalogueId, boilerId: CatalogueId) =>
    this.track('confirmSystemWithBoiler', { systemId, boilerId });
  trackConfirmBridgingSystem = (systemId: CatalogueId) => this.track('confirmBridgingSystem', { systemId });
  trackConfirmTempSensorInstructions = () => this.track('confirmTempSensorInstructions');

  // The overviews
  trackClickViewInstructions = () => this.track('clickViewInstructions');
  trackClickViewBridgingInstructions = () => this.track('clickViewBridgingInstructions');
  trackChangeBridgingSelection = () => this.track('changeBridgingSelection');
  trackSelectNoRoomThermostatForBridging = () => this.track('selectNoRoomThermostatForBridging');
  trackGoToBridgingFromCompleteInstructions = () => this.track('goToBridgingFromCompleteInstructions');
  trackSupportViewInstructionsConfirm = () => this.track('supportViewInstructionsConfirm');
  trackSupportViewInstructionsCancel = () => this.track('supportViewInstructionsCancel');

  // The steps
  continueInstructionFlow = () => this.track('continueInstructionFlow');
  continueInstructionFlowToPowerCheck = () => this.track('continueInstructionFlowToPowerCheck');
  continueInstructionFlowFromPowerCheck = () => this.track('continueInstructionFlowFromPowerCheck');
  restartInstructionFlow = () => this.track('restartInstructionFlow');
  goBackFromInstructionResumeScreen = () => this.track('goBackFromInstructionResumeScreen');
  closeInstructionResumeScreen = () => this.track('closeInstructionResumeScreen');
  flowTraversalTextClick = (text: string) => this.track('flowTraversalTextClick', { text });
  flowTraversalAlertClick = (alert: string) => this.track('flowTraversalAlertClick', { alert });

  // Rating and feedback
  submitCustomerFeedback = (rating: number | string) => this.track('customerFeedback', { rating });
  submitCustomerFeedbackComment = (rating: number | string, categories: readonly string[], comment: string) =>
    this.track('customerFeedbackComment', { rating, categories, comment });
  skipCustomerFeedbackComment = (rating: number | string) => this.track('skipCustomerFeedbackComment', { rating });

  private track(action: string, context?: object): void {
    this.monitoring.addAction(`${InstallationDatadogRumService.DOMAIN_NAME}.${action}`, context);
  }
}
