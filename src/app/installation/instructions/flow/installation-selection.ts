import { computed, signal } from '@angular/core';
import { Device } from '../../../core/devices/device';
import {
  deviceFamily,
  isBoilerExtension,
  isBoilerReceiver,
  isLumoDevice,
  isRadiatorThermostat,
} from '../../../core/devices/device-models';
import { Instruction, bridgingInstruction } from '../../../core/instructions/instruction';
import { Zone } from '../../../core/zones/zone';
import { CatalogueSystem, CompatibilityStatus, SystemRole, hasRole } from '../data/catalogue-system';
import { IncompatibleCase, incompatibleCase, overviewVerdict, selectorVerdict } from '../data/verdicts';
import { SelectorState } from './state-rules';

/** The device that is being installed, what the user has chosen for it, and what follows from the two. */
export abstract class InstallationSelection {
  readonly device = signal<Device | undefined>(undefined);
  /** The polled record in a Lumo home. In a classic home the poll replaces `device`. */
  readonly lineLumoDevice = signal<Device | undefined>(undefined);
  /** Absent while it is not known what the backend holds. */
  readonly instructions = signal<Instruction[] | undefined>(undefined);
  readonly zones = signal<Zone[] | undefined>(undefined);

  readonly system = signal<CatalogueSystem | null>(null);
  readonly boiler = signal<CatalogueSystem | null>(null);
  readonly bridgingSystem = signal<CatalogueSystem | null>(null);
  searchText?: string;
  boilerSearchText?: string;
  bridgingSystemSearchText?: string;

  readonly deviceType = computed(() => this.device()?.deviceType ?? '');

  isKdDevice = () => this.isOfFamily('KD');
  isXU = () => this.isOfFamily('XU');
  isZP = () => this.isOfFamily('ZP');
  isJtDevice = () => this.isOfFamily('JT');
  /** A receiver can take the place of a time programmer. */
  isProgrammerDevice = () => isBoilerReceiver(this.deviceType());
  /** Whether the device is wired to the boiler, not in the place of a room thermostat. */
  isBoilerDevice = () => isBoilerExtension(this.deviceType()) || isBoilerReceiver(this.deviceType());
  isPreLineLumoDX = () => isRadiatorThermostat(this.deviceType()) && !isLumoDevice(this.deviceType());
  isLineLumoDX = () => isRadiatorThermostat(this.deviceType()) && isLumoDevice(this.deviceType());

  isRtSystem = () => hasRole(this.system(), SystemRole.RoomThermostat);
  isRfRtSystem = () => hasRole(this.system(), SystemRole.RfRoomThermostat);
  isAuxiliaryControlSystem = () => hasRole(this.system(), SystemRole.ExternalControl);
  isBoilerSystem = () => hasRole(this.system(), SystemRole.Boiler);

  /** A device at the boiler or in the programmer's place leaves the old thermostat or its receiver in the circuit. */
  isBridgingCase = () => this.isBoilerDevice() && (this.isAuxiliaryControlSystem() || this.isBoilerSystem());
  hasBridgingInstruction = () => !!bridgingInstruction(this.instructions());

  getIncompatibleCase(): IncompatibleCase {
    return incompatibleCase(this.deviceType(), this.system());
  }

  /** The verdict on what is picked in a selector. A boiler is judged together with the system that controls it. */
  verdictIn(selector: SelectorState): CompatibilityStatus | undefined {
    const [system, boiler] = [this.system(), this.boiler()];
    if (!system) return undefined;
    if (selector !== 'BOILER_SELECTOR') return selectorVerdict(system);
    return boiler ? overviewVerdict(system, boiler, this.deviceType()) : undefined;
  }

  protected forgetDevice(): void {
    for (const held of [this.device, this.lineLumoDevice, this.instructions, this.zones]) held.set(undefined);
    for (const chosen of [this.system, this.boiler, this.bridgingSystem]) chosen.set(null);
    this.searchText = this.boilerSearchText = this.bridgingSystemSearchText = undefined;
  }

  private isOfFamily(...families: string[]): boolean {
    return families.includes(deviceFamily(this.deviceType()));
  }

  // Nothing uses what follows. It completes what is offered here.

  isHnLq = () => this.isOfFamily('HN', 'LQ');
  isRoomThermostatReceiver = () => hasRole(this.system(), SystemRole.ExternalReceiver);
}
