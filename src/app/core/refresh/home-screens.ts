import { PathRule } from '../../host/navigation/path-rules';

/** The home screen with everything that opens over it. */
export const HOME_SCREENS: PathRule = { starts: ['/main/home', '/web-view/home'] };
/** The home screen alone. A query counts as a screen of its own. */
export const HOME_SCREEN_ONLY: PathRule = { ends: ['/main/home', '/web-view/home'] };
