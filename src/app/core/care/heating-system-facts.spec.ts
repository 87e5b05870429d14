/*
 * Checks, as tables of answers and devices, which question about the heating system comes next and
 * when its picture must stay generic.
 */
import { questionAboutHeatingSystem, showsGenericHeatingImage } from './heating-system-facts';

const yes = { present: true };
const no = { present: false };

it.each([
  [{}, yes, 'HAS_BOILER'],
  [{ present: null }, undefined, 'HAS_BOILER'],
  [yes, null, 'HAS_UNDERFLOOR_HEATING'],
  [{ ...yes, found: null }, no, 'WHICH_BOILER'],
  [{ ...yes, found: false }, no, undefined],
  [{ ...yes, id: 3 }, no, undefined],
  [no, no, undefined],
])('with the boiler %j and underfloor heating %j asks %s', (boiler, underfloorHeating, question) => {
  expect(questionAboutHeatingSystem({ boiler, underfloorHeating })).toBe(question);
});

// With radiators and no wall device, unanswered questions do not make the picture generic; with a
// wall device, an unanswered boiler does, even where underfloor heating is known.
it.each([
  [yes, null, false, true, false],
  [no, no, false, false, true],
  [no, yes, false, true, false],
  [no, no, true, true, false],
  [{}, null, true, false, false],
  [{}, yes, true, true, true],
  [no, null, true, true, true],
])(
  'boiler %j, underfloor %j, radiators %s, wall devices %s: generic picture %s',
  (boiler, underfloorHeating, hasQnl, hasYeOrBz, isGeneric) => {
    expect(showsGenericHeatingImage({ boiler, underfloorHeating, hasQnl, hasYeOrBz })).toBe(isGeneric);
  },
);
