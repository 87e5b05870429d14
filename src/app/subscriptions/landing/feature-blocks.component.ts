/*
 * Turns the features of the home into a list of cards with a picture, a title and a text. Two
 * cards are there for every home and three depend on the features signal, and the order in the
 * array is the order on the page. The image name serves both as the file name and as the key for
 * tracking, so it must be unique among the cards.
 */
import { Component, computed } from '@angular/core';
import { assistDisplayName } from '../../core/skills/home-skills';
import { homeFeatures } from './features';

/** What the subscription does, one card for each feature that applies to the home. */
@Component({
  selector: 'app-assist-feature-blocks',
  template: `
    <ul>
      @for (block of blocks(); track block.image) {
        <li>
          <img alt="" width="80" height="80" [src]="'assets/images/zv-panel/' + block.image + '.svg'" />
          <div>
            <h3>{{ block.title }}</h3>
            <p>{{ block.text }}</p>
          </div>
        </li>
      }
    </ul>
  `,
  styles: `
    ul {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: 8px;
    }
    li {
      display: flex;
      flex-wrap: wrap;
      gap: 8px 16px;
      align-items: center;
      padding: 16px;
      border-radius: var(--kvd-radius-m);
      background: var(--color-background-secondary-lvl-1);
    }
    div {
      flex: 1 1 9rem;
      min-width: 0;
      overflow-wrap: break-word;
      hyphens: auto;
    }
    h3 {
      margin-bottom: 4px;
      font: var(--kvd-text-headline);
    }
    p {
      color: var(--color-text-secondary);
    }
  `,
})
export class FeatureBlocksComponent {
  private readonly assistName = assistDisplayName();
  private readonly features = homeFeatures();

  /**
   * A feature that does not apply leaves false in the array, and the filter takes it out: if only
   * Valtry applies, the cards are window detection, Valtry and geofencing. The texts are put
   * together inside the computed, so the name in the first card follows its signal. While that
   * name is undefined an empty string takes its place, which keeps the word "undefined" off the
   * page.
   */
  protected readonly blocks = computed(() =>
    [
      {
        image: 'skill-owd',
        title: $localize`Open Window Detection`,
        text: $localize`${this.assistName() ?? ''} pauses the heating while a window is open, and starts it again afterwards.`,
      },
      this.features().valtry && {
        image: 'skill-valtry',
        title: 'Valtry',
        text: $localize`See what your heating uses and costs, day by day.`,
      },
      {
        image: 'skill-geofencing',
        title: $localize`Geofencing`,
        text: $localize`When the last person leaves, the heating turns down. It turns up again on the way home.`,
      },
      this.features().tendra && {
        image: 'skill-tendra',
        title: 'Tendra',
        text: $localize`Tendra watches the heating and tells you when a room stays cold.`,
      },
      this.features().flowTemperature && {
        image: 'flow-temperature-optimization',
        title: $localize`Flow Temperature Optimization`,
        text: $localize`The heating water is only as hot as the weather demands.`,
      },
    ].filter((block) => !!block),
  );
}
