/*
 * Chooses a promotion text at random from the list of the available brand. The choice is kept as
 * an index in a root service, so a banner that is destroyed and made again shows the same text.
 */
import { Injectable, inject } from '@angular/core';
import { isToday } from 'date-fns';
import { Observable, map } from 'rxjs';
import { VELINO_AVAILABLE } from '../../core/skills/home-skills';

/**
 * Clicks are reported by position, so moving a text changes what its number means in the
 * analytics.
 */
const sorvoPromotionTexts = [
  $localize`Activate smart automations`,
  $localize`Let us preheat your home`,
  $localize`Maximize savings with Sorvo`,
  $localize`Get an energy consumption forecast`,
];

const velinoPromotionTexts = [
  $localize`Unlock up to 10 intelligent features`,
  $localize`Start saving up to 55% more`,
  $localize`Get an energy consumption forecast`,
  $localize`Let AI preheat your home`,
  $localize`Activate new AI-powered automations`,
  $localize`Activate AI-powered Geofencing`,
];

/** Draws one text for each day of the device's calendar. */
@Injectable({ providedIn: 'root' })
export class AssistPromotionBannerService {
  private readonly velinoAvailable$ = inject(VELINO_AVAILABLE);
  private lastTextChange = new Date();
  private index?: number;

  get textIndex(): number | undefined {
    return this.index;
  }

  getBannerText$(): Observable<string> {
    return this.velinoAvailable$.pipe(
      map((isVelino) => {
        const texts = isVelino ? velinoPromotionTexts : sorvoPromotionTexts;
        // The middle check covers a change of brand: index 5 fits the six Velino texts but not the
        // four Sorvo ones, so a new one is drawn. Index 2 fits both and is kept. The day is
        // compared only when the stream emits.
        if (this.index === undefined || this.index >= texts.length || !isToday(this.lastTextChange)) {
          // Math.random stays below 1, so four texts give 0 to 3.
          this.index = Math.floor(Math.random() * texts.length);
          this.lastTextChange = new Date();
        }
        return texts[this.index];
      }),
    );
  }
}
