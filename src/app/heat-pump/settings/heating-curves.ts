import { HeatingCurveType } from '../../core/heat-pump/heat-pump';

export interface HeatingCurve {
  type: HeatingCurveType;
  name: string;
  description: string;
}

/** From more comfort to more savings. */
export const HEATING_CURVES: readonly HeatingCurve[] = [
  {
    type: 'COMFORT',
    name: $localize`:Heating curve|:Comfort`,
    description: $localize`Rooms warm up fastest.`,
  },
  {
    type: 'STANDARD',
    name: $localize`:Heating curve|:Standard`,
    description: $localize`Suits most homes.`,
  },
  {
    type: 'MODERATE',
    name: $localize`:Heating curve|:Moderate`,
    description: $localize`Rooms warm up a little more slowly.`,
  },
  {
    type: 'ECO',
    name: $localize`:Heating curve|:Eco`,
    description: $localize`For well insulated homes.`,
  },
  {
    type: 'ECO_PLUS',
    name: $localize`:Heating curve|:Eco Plus`,
    description: $localize`For well insulated homes with underfloor heating.`,
  },
];

/** A type that is newer than this version is shown as it came. */
export function heatingCurveTypeName(type: string | null | undefined): string {
  const shown = type || 'STANDARD';
  return HEATING_CURVES.find((curve) => curve.type === shown)?.name ?? shown;
}
