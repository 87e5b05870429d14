import { PathRule } from '../../host/navigation/path-rules';

/** The home screen with everything that opens over it. */
export const HOME_SCREENS: PathRule = { starts: ['/main/home', '/web-view/home'] };
/** The home screen alone. In the phone app its address keeps a query once a panel has closed. */
export const HOME_SCREEN_ONLY: PathRule = { ends: ['/main/home', '/web-view/home'], withoutQuery: true };
