/*
 * Checks each kind of list in a path rule, along with its exception and the handling of the query.
 */
import { PathRule, matchesPath } from './path-rules';

const homeOnly: PathRule = { ends: ['/main/home', '/web-view/home'] };
/**
 * The pattern needs digits and a slash after them: `/room/7/rename` is excepted, while a path
 * ending in `/room/7` would still match.
 */
const settings: PathRule = { starts: ['/main/settings'], unless: { contains: ['/add-device/', /\/room\/\d+\//] } };

it.each<[string, PathRule, boolean]>([
  ['/main/home', homeOnly, true],
  ['/main/home?day=5', homeOnly, false],
  ['/main/home?day=5', { ...homeOnly, withoutQuery: true }, true],
  ['/main/settings/people', settings, true],
  ['/main/settings/room/7/rename', settings, false],
  ['/main/settings/add-device/scan', settings, false],
  ['/web-view/settings/', { equals: ['/web-view/settings'] }, true],
  ['/web-view/settings/x', { equals: ['/web-view/settings'] }, false],
])('%s', (url, rule, matches) => {
  expect(matchesPath(url, rule)).toBe(matches);
});
