/** What the user found out at the tap and the radiator. A question that was not asked has no answer. */
export interface Diagnosis {
  hasHotWater?: boolean;
  hasHeating?: boolean;
}

/** A room that does not heat as expected, as the incidents backend found it. */
export interface Incident {
  id: string | number;
  zoneName: string;
  detectedAt: string;
  /** "IN_PROGRESS" from the first step of the self-fix until the incident ends. */
  status: 'NEW' | 'IN_PROGRESS' | 'CLOSED';
  diagnosis?: Diagnosis;
  /** The step of the self-fix that the user reached last. */
  selfFixStep?: string;
}

/** Why the room stayed cold, for a user who knows it. */
export interface IssueDescription {
  cause?: string;
  /** In the user's own words. */
  extraReason: string;
}

/** What the user tells the backend about an incident. */
export interface IncidentResponse {
  /** "DIAGNOSIS_FINISHED", the step of the self-fix that was reached, or "FINISHED". */
  progress: string;
  diagnosis?: Diagnosis;
  /** With "FINISHED": how the incident ended. */
  outcome?: string;
  issueDescription?: IssueDescription;
}

/** Bodies hold only the fields that their callers set. */
export interface BoilerInfo {
  /** Whether the home has its own boiler; missing or null while unanswered. */
  present?: boolean | null;
  found?: boolean | null;
  /** The boiler's system in the catalogue. */
  id?: number | null;
}

export interface UnderfloorHeatingInfo {
  present: boolean;
}

export interface HeatingSystemInfo {
  boiler: BoilerInfo;
  /** Missing or null while the user has not answered the question. */
  underfloorHeating?: UnderfloorHeatingInfo | null;
}

/** The home's boiler as the catalogue describes it. */
export interface BoilerData {
  present?: boolean | null;
  manufacturer?: string;
  modelName?: string;
  shortModelName?: string;
  thumbnailUrl?: string;
}

export interface BoilerManufacturer {
  id: string;
  name: string;
}

/** A boiler that can be chosen, alone or combined with a controller. A search gives none of the optional fields. */
export interface BoilerSystem extends BoilerData {
  id: string;
  verboseNames?: string[];
  /** The picture that shows where a controller is fitted. */
  fitInSelectionThumbnail?: string;
  /** "OPTIONAL" if the boiler also runs without a controller. */
  fitInAvailability?: string;
  combinedSystems?: BoilerSystem[];
  /** The controller of a combined system. */
  fitIn?: BoilerData;
}

/** Where a repair can be booked in the home's country. */
export interface RepairServicesData {
  description?: string;
  /** Address by service name. */
  serviceUrls?: Record<string, string>;
}

export interface RunningTime {
  runningTimeInSeconds: number;
  startTime: string;
  endTime: string;
  zones: { id: number; runningTimeInSeconds: number }[];
}

export interface RunningTimesQuery {
  /** "YYYY-MM-DD". */
  from?: string;
  to?: string;
  aggregate?: 'day' | 'month';
  summaryOnly?: boolean;
}
