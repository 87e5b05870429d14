import { radiusClassOf } from './radius';

it('judges a radius without rounding it', () =>
  expect([199.6, 200, 499.9, 500].map(radiusClassOf)).toEqual(['SMALL', 'RECOMMENDED', 'RECOMMENDED', 'LARGE']));
