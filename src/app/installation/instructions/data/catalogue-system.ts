export enum CompatibilityStatus {
  Compatible = 'COMPATIBLE',
  /** The system fits, but support has to check a warning of the catalogue. */
  CompatibleWithYellowFlag = 'COMPATIBLE_WITH_YELLOW_FLAG',
  Incompatible = 'INCOMPATIBLE',
}

export enum CompatibilityFeature {
  HighCurrentSupport = 'HIGH_CURRENT_SUPPORT',
}

export enum SystemRole {
  Boiler = 'BOILER',
  ExternalControl = 'EXTERNAL_CONTROL',
  ExternalReceiver = 'EXTERNAL_RECEIVER',
  RfRoomThermostat = 'RF_ROOM_THERMOSTAT',
  RoomThermostat = 'ROOM_THERMOSTAT',
}

export type InterfaceSignalType = 'ANALOG' | 'DIGITAL' | 'NOT_ANALYZED' | 'RELAY' | 'RESISTOR_NETWORK' | 'WIRELESS';

export type CatalogueId = string | number;

export interface CatalogueInterface {
  id: CatalogueId;
  compatibility: CompatibilityStatus;
  signalType?: InterfaceSignalType;
  /** What the interface can demand and the device does not offer. */
  missingFeatures?: CompatibilityFeature[];
}

/** A row of a search result. */
export interface ListedSystem {
  id: CatalogueId;
  modelName: string;
  thumbnail?: { schematic?: { url: string } | null } | null;
}

/** A boiler, heat pump, thermostat, programmer or receiver, as the catalogue judges it for one device type. */
export interface CatalogueSystem extends ListedSystem {
  manufacturers?: { name: string }[] | null;
  verboseNames?: string[] | null;
  roles?: SystemRole[];
  /** Exactly one entry is a definite verdict. */
  interfaceConfigurations?: { interface: CatalogueInterface }[];
  /** What the system offers towards a boiler. */
  availableInterfaceConfigurations?: { enabled: boolean; interface: CatalogueInterface }[];
  /** A flag without devices concerns all of them. */
  yellowFlags?: { enabled: boolean; devices: { shortName: string }[] }[];
}

export const hasRole = (system: CatalogueSystem | null | undefined, role: SystemRole): boolean =>
  !!system?.roles?.includes(role);
