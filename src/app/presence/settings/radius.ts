import { formatFigure } from '../../base/format-number';
import { clamp } from '../../base/values';

export const MIN_RADIUS = 100;
export const MAX_RADIUS = 2000;

export type RadiusClass = 'SMALL' | 'RECOMMENDED' | 'LARGE';

export const radiusClassOf = (meters: number): RadiusClass =>
  meters < 200 ? 'SMALL' : meters < 500 ? 'RECOMMENDED' : 'LARGE';

export const limitRadius = (meters: number): number => clamp(meters, MIN_RADIUS, MAX_RADIUS);

export const radiusText = (meters: number): string => `${formatFigure(Math.round(meters))} m`;
