import { HeatingSystemInfo } from './care';

export type HeatingSystemQuestion = 'HAS_BOILER' | 'HAS_UNDERFLOOR_HEATING' | 'WHICH_BOILER';

/** What the user has answered, and what the home's devices tell. */
export interface HeatingFacts extends Partial<HeatingSystemInfo> {
  /** The home has a radiator thermostat. */
  hasQnl: boolean;
  /** The home has a temperature sensor or a wall thermostat, which may control any kind of heating. */
  hasYeOrBz: boolean;
}

const isAnswer = (present: unknown): boolean => typeof present === 'boolean';

/** Too little is known to draw the parts of the heating system. */
export function showsGenericHeatingImage({ boiler, underfloorHeating, hasQnl, hasYeOrBz }: HeatingFacts): boolean {
  if (boiler?.present) return false;
  const isAllAnswered = isAnswer(boiler?.present) && isAnswer(underfloorHeating?.present);
  return (hasYeOrBz && !isAllAnswered) || (!hasQnl && !underfloorHeating?.present);
}

export function questionAboutHeatingSystem({
  boiler = {},
  underfloorHeating,
}: Partial<HeatingSystemInfo>): HeatingSystemQuestion | undefined {
  if (!isAnswer(boiler.present)) return 'HAS_BOILER';
  if (!underfloorHeating) return 'HAS_UNDERFLOOR_HEATING';
  return boiler.present && !isAnswer(boiler.found) && typeof boiler.id !== 'number' ? 'WHICH_BOILER' : undefined;
}
