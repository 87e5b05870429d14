import { PathRule } from '../../host/navigation/path-rules';

/** Web views that tell the host how its bars should look. */
export const SUPPORTED_PAGES: PathRule = {
  starts: [
    '/web-view/home',
    '/web-view/more',
    '/web-view/updating',
    '/web-view/demo/home',
    '/web-view/equira/hp',
    '/web-view/settings/home/rooms-and-devices',
    '/web-view/settings/skills/smart-schedule',
    '/web-view/settings/skills/equira-hp',
    '/web-view/settings/air-comfort',
    '/web-view/settings/valtry',
    '/web-view/settings/open-window-detection',
    '/web-view/settings/skills/sorvo',
    '/web-view/settings/skills/geofencing',
    '/web-view/settings/skills/tendra',
    '/web-view/setup',
  ],
  equals: ['/web-view/settings'],
};

/** Pages under which the host shows its tab bar. */
export const PAGES_WITH_BOTTOM_BAR: PathRule = {
  withoutQuery: true,
  ends: [
    'web-view/home',
    'web-view/settings',
    'web-view/more',
    '/home/rooms-and-devices',
    'web-view/settings/skills/smart-schedule',
    'web-view/settings/skills/air-comfort',
    'web-view/settings/air-comfort',
    'web-view/settings/valtry',
    'web-view/settings/valtry/consumption-input',
    'web-view/settings/valtry/vly-reminder',
    'web-view/settings/valtry/display-unit',
    'web-view/settings/valtry/energy-tariffs',
    'web-view/settings/valtry/home-settings',
    'web-view/settings/home/electricity-tariff',
    'web-view/settings/weather-adaptation',
    'web-view/settings/services-consent',
    'web-view/settings/insightful-reports',
  ],
  contains: [
    'web-view/settings/skills/sorvo',
    'web-view/settings/skills/equira-hp',
    'web-view/settings/skills/geofencing',
    'web-view/settings/skills/tendra',
    // Open window detection and flow temperature have a second address, which the settings menu opens.
    /web-view\/settings\/(skills\/)?(open-window-detection|flow-temperature-optimization)/,
    'web-view/equira/hp/settings',
    'home/rooms-and-devices/room/',
    'home/rooms-and-devices/device/',
    'web-view/settings/home/details',
    'web-view/settings/home/people',
    'web-view/settings/notifications',
    'web-view/settings/appearance',
    'web-view/more',
  ],
  unless: {
    contains: [
      'installation',
      'web-view/settings/skills/sorvo/active/unsubscribe',
      'web-view/settings/skills/sorvo/paywall',
      'web-view/settings/skills/valtry/consumption-input/meter-readings/',
      'web-view/settings/skills/equira-hp/pv/panel-group/add-first',
      'web-view/settings/skills/tendra/add-boiler-details',
      'web-view/settings/home/details/address/edit-pin',
      'web-view/settings/home/electricity-tariff/link',
      'web-view/more/intercom',
    ],
  },
};

/** Pages with a dark top, on which the status bar is written in white. */
export const PAGES_WITH_DARK_TOP: PathRule = {
  contains: [/^(?!.*smart-schedule).*\/zoneV2\//, /^(?!.*velino).*skills/],
  ends: ['/settings/valtry', '/dhw/details'],
};
