import { formatFigure } from '../../base/format-number';

export const MIN_RADIUS = 100;
export const MAX_RADIUS = 2000;

export type RadiusClass = 'SMALL' | 'RECOMMENDED' | 'LARGE';

export const radiusClassOf = (meters: number): RadiusClass =>
  meters < 200 ? 'SMALL' : meters < 500 ? 'RECOMMENDED' : 'LARGE';

export const limitRadius = (meters: number): number => Math.min(MAX_RADIUS, Math.max(MIN_RADIUS, meters));

export const radiusText = (meters: number): string => `${formatFigure(Math.round(meters))} m`;
