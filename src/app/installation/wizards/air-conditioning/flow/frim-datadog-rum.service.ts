/*
 * Turns events of the installation into named monitoring actions, with their details as
 * attributes. The lifecycle component sets the device once through initialize, the flow component
 * reports each state, and the remaining methods send single answers of the user.
 */
import { Injectable, inject } from '@angular/core';
import { DataDogService } from '../../../../background/monitoring/data-dog.service';

/** Tells the monitoring how the installation of an air-conditioning control goes. */
@Injectable()
export class FrimDatadogRumService {
  static readonly DOMAIN_NAME = 'frim-installation';
  private readonly monitoring = inject(DataDogService);

  /**
   * The actions below carry no serial number, so this has to run before the first of them.
   */
  initialize = (serialNumber: string) => this.monitoring.setMdc({ device: { serialNumber } });
  trackInstallationStep = (step: string) => this.monitoring.addAction('frimInstallationStep', { step });
  addCustomerRating = (rating: number) => this.monitoring.addAction('frimInstallationRating', { feedback: { rating } });
  /**
   * Sends the rating again, under the same "feedback" key as the rating alone.
   */
  addCustomerFeedback = (rating: number, categories: string[], comment: string) =>
    this.monitoring.addAction('frimInstallationFeedback', { feedback: { rating, categories, comment } });
  trackAcModelNameConfirm = (modelName: string) =>
    this.monitoring.addAction('frimInstallationAcModelNameConfirm', { modelName });
  /**
   * Skipping has an action name of its own instead of an empty model name.
   */
  trackAcModelNameSkip = () => this.monitoring.addAction('frimInstallationAcModelNameSkip');
  trackAcPictureConfirm = () => this.monitoring.addAction('frimInstallationAcPictureConfirm');
  trackAcPictureSkip = () => this.monitoring.addAction('frimInstallationAcPictureSkip');
}
