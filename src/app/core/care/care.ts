/** A heating problem that the incidents backend found. */
export interface Incident {
  id: string | number;
  [field: string]: unknown;
}

/** Bodies hold only the fields that their callers set. */
export interface BoilerInfo {
  /** The home has its own boiler; none while unanswered. */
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
  /** None while the question was never answered. */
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

/** Where a repair can be booked in the home's country. */
export interface RepairServicesData {
  description?: string;
  /** Address by service name. */
  serviceUrls: Record<string, string>;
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
