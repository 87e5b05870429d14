/*
 * Turns the list of phones into figures that the template can place around the house.
 * arrangeOnRadar groups the phones, and each group becomes a box with a picture, a label and the
 * names of its phones. Positions count from the centre of the radar, with x to the right and y
 * downwards. Phones without a location stand to the left of the radar, and those that take no part
 * to the right.
 */
import { Component, computed, input } from '@angular/core';
import { isChristmasPeriod } from '../../base/time/day-time-helpers';
import { MobileDevice } from '../../core/mobile-devices/mobile-device';
import { TooltipDirective } from '../../ui-kit/behaviours/tooltip.directive';
import { arrangeOnRadar, bubbleRadius, radarRadius, shortName } from './radar';

const picture = (name: string): string => `assets/images/user-radar/${name}.svg`;

interface Figure {
  /** The top left corner of its box. */
  left: number;
  top: number;
  devices: MobileDevice[];
  isStale: boolean;
  /** Set when the figure stands beside the radar, not on it. */
  isAside?: boolean;
  circleId?: string;
}

/**
 * The setting is checked first, so a phone that is switched off is never described by its last
 * location. A stale location reads as no current location, although the phone keeps its place on
 * the radar.
 */
function describe({ name, settings, location }: MobileDevice): string {
  if (!settings.geoTrackingEnabled) return $localize`${name}:NAME:: geofencing is off`;
  if (!location || location.stale) return $localize`${name}:NAME:: no current location`;
  return location.atHome ? $localize`${name}:NAME:: at home` : $localize`${name}:NAME:: away`;
}

/** The phones of the home around its house. */
@Component({
  selector: 'app-user-radar',
  imports: [TooltipDirective],
  templateUrl: './user-radar.component.html',
  styleUrl: './user-radar.component.css',
})
export class UserRadarComponent {
  readonly mobileDevices = input.required<MobileDevice[]>();
  readonly christmasModeEnabled = input(false);

  private readonly isChristmas = computed(() => this.christmasModeEnabled() && isChristmasPeriod());
  protected readonly houseIcon = computed(() => picture(this.isChristmas() ? 'christmas-home' : 'home'));
  /** The title is the same in every language. */
  protected readonly title = 'User Radar';
  /**
   * Half of the width of 92, which centres the house sideways. Vertically, -49 lifts it 3 above
   * the middle.
   */
  protected readonly houseIconX = -46;
  protected readonly houseIconY = -49;
  protected readonly houseIconWidth = 92;
  protected readonly houseIconHeight = 92;
  protected readonly boxSize = 2 * bubbleRadius;
  protected readonly descriptions = computed(() => this.mobileDevices().map(describe));

  protected readonly figures = computed(() => {
    const { bubbles, noLocationMds, nonGeoTrackingMds } = arrangeOnRadar(this.mobileDevices());
    // The top is -116 + 45 = -71 for both. The left box starts at -116 - 60 = -176 and so ends at
    // the edge of the radar, where the right one begins at 116.
    const aside = { top: -radarRadius + 1.5 * bubbleRadius, isAside: true };
    // A bubble at 0 4 gets its corner at -30 -26. It is stale only if all its phones are, so one
    // current location is enough to keep it fresh.
    const figures: Figure[] = [
      ...bubbles.map(({ x, y, devices }) => ({
        left: x - bubbleRadius,
        top: y - bubbleRadius,
        devices,
        isStale: devices.every(({ location }) => location?.stale),
      })),
      { ...aside, left: -radarRadius - 2 * bubbleRadius, devices: noLocationMds, isStale: true },
      { ...aside, left: radarRadius, devices: nonGeoTrackingMds, isStale: false, circleId: 'circle-non-geotrack' },
    ];
    // Either group beside the radar may be empty, and is then left out.
    return figures
      .filter(({ devices }) => devices.length)
      .map((figure) => ({
        ...figure,
        picture: picture(this.pictureOf(figure)),
        label: figure.devices.length === 1 ? shortName(figure.devices[0].name) : undefined,
        names: figure.devices.map(({ name }) => name).join('\n'),
      }));
  });

  private pictureOf({ devices, isStale, isAside }: Figure): string {
    // Stale is settled before Christmas, so santa stands only for a single phone on the radar with
    // a current location.
    const name = devices.length > 1 ? 'multiple' : 'single';
    if (isStale) return `${name}-stale`;
    return name === 'single' && !isAside && this.isChristmas() ? 'santa' : name;
  }
}
