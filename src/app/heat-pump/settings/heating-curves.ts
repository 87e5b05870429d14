import { HeatingCurveType } from '../../core/heat-pump/heat-pump';

export interface HeatingCurve {
  type: HeatingCurveType;
  name: string;
  description: string;
  /** The electricity that it takes beside the standard curve, as an estimate: -0.1 is a tenth less. */
  consumption: number;
}

/** From more comfort to more savings. */
export const HEATING_CURVES: readonly HeatingCurve[] = [
  {
    type: 'COMFORT',
    name: $localize`:Heating curve|:Comfort`,
    description: $localize`Rooms warm up fastest.`,
    consumption: 0.05,
  },
  {
    type: 'STANDARD',
    name: $localize`:Heating curve|:Standard`,
    description: $localize`Suits most homes.`,
    consumption: 0,
  },
  {
    type: 'MODERATE',
    name: $localize`:Heating curve|:Moderate`,
    description: $localize`Rooms warm up a little more slowly.`,
    consumption: -0.05,
  },
  {
    type: 'ECO',
    name: $localize`:Heating curve|:Eco`,
    description: $localize`For well insulated homes.`,
    consumption: -0.1,
  },
  {
    type: 'ECO_PLUS',
    name: $localize`:Heating curve|:Eco Plus`,
    description: $localize`For well insulated homes with underfloor heating.`,
    consumption: -0.15,
  },
];

/** A type that is newer than this version is shown as it came. */
export function heatingCurveTypeName(type: string | null | undefined): string {
  const shown = type || 'STANDARD';
  return HEATING_CURVES.find((curve) => curve.type === shown)?.name ?? shown;
}
