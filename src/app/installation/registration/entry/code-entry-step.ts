import { DeviceRegistrationInfo } from '../backend/crumbo-records';
import { CodeStep } from '../codes/code-step';
import { RegistrationRecord } from '../codes/registration-info-storage.service';
import { injectOpenArticle } from '../dialogs/open-article';
import { FROM_SCANNER } from '../frame/add-device-navigation.service';
import { injectHomeBridge } from '../frame/home-bridge';
import { EntryWay, decideRegistration } from './registration-decision';

/** Base of the three steps with which adding a device begins. Who owns the device decides where it goes next. */
export abstract class CodeEntryStep extends CodeStep {
  private readonly openArticle = injectOpenArticle();
  private readonly bridge = injectHomeBridge();

  protected abstract readonly way: EntryWay;

  protected override homeHasBridge(): boolean {
    return !!this.bridge();
  }

  protected openAlreadyRegisteredHelp(): void {
    this.tracker.trackClickSupportPageOnDeviceAlreadyRegisteredError(this.record);
    this.openArticle('deviceAlreadyRegistered');
  }

  protected accept(info: DeviceRegistrationInfo, record: RegistrationRecord): void {
    const { deviceSerial, deviceType, ownership, homeHasBridgeLumo } = info;
    const trackedSerial = this.way === 'manual' ? deviceSerial : record.serialNumber;
    this.tracker.addDevice({ serialNumber: trackedSerial, deviceType, ownership: ownership?.__typename });

    const decision = decideRegistration(info, this.way, this.homeHasBridge());
    if ('problem' in decision) return this.report(decision.problem, decision.reason);

    // The next steps find the record by the serial number in their address.
    const serialNumber = this.way === 'camera' ? record.serialNumber : deviceSerial;
    const bridgeLumo = homeHasBridgeLumo && { homeHasBridgeLumo: homeHasBridgeLumo.__typename };
    this.storage.save({ ...record, ...bridgeLumo, serialNumber });

    // The step of the phone app's scanner has nothing to come back to.
    const replace = this.way === 'host';
    const only = { serialNumber, deviceType, ...decision.query, from: replace ? FROM_SCANNER : undefined };
    if (decision.step === 'device-found') this.tracker.trackContinue(decision.step);
    this.goOn(decision.step, { only, replace });
  }
}
