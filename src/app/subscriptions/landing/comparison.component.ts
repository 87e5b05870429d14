/*
 * Builds the rows that set a home without the subscription against the same home with it. The
 * features of the home decide which rows exist, and the rows are computed again when those
 * features change.
 */
import { Component, computed } from '@angular/core';
import { assistDisplayName } from '../../core/skills/home-skills';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { SymbolName } from '../../ui-kit/icons/symbol-names';
import { HomeFeatures, homeFeatures } from './features';

/** A word, or whether the feature is included. */
type Cell = string | boolean;
/**
 * Position matters in this tuple: the third cell is the home without the subscription, the fourth
 * the home with it.
 */
type Row = [icon: SymbolName, label: string, without: Cell, withSubscription: Cell];

function rowsFor({ flowTemperature, tendra, valtry, freeFeatures }: HomeFeatures): Row[] {
  // Spread into a row it fills the last two cells, and "as const" fixes the length at two so that
  // the tuple type accepts it. The text between the colons is a note for translators and is not
  // displayed.
  const byHand = [$localize`:How a feature works:Manual`, $localize`:How a feature works:Automatic`] as const;
  // A feature that does not apply leaves false in its place, to be filtered out below. Three rows
  // are conditional, so a home gets 7 to 10.
  const rows: (Row | false)[] = [
    ['geofencing', $localize`Geofencing`, ...byHand],
    ['open-window', $localize`Open Window Detection`, ...byHand],
    flowTemperature && ['flow-temperature', $localize`Flow Temperature Optimization`, ...byHand],
    tendra && ['tendra-widget-xl', 'Tendra', false, true],
    valtry && ['valtry-outline', 'Valtry', false, true],
    ['climate-report-button-flat', $localize`Air Comfort and Climate Report of past days`, freeFeatures, true],
    ['schedule-button-flat', $localize`Smart Schedule`, true, true],
    ['phone-location', $localize`Control from anywhere`, true, true],
    ['boost', $localize`Quick actions`, true, true],
    ['people', $localize`Access for everybody at home`, true, true],
  ];
  return rows.filter((row) => !!row);
}

/** The home without the subscription and with it. */
@Component({
  selector: 'app-assist-comparison',
  imports: [SvgSymbolDirective],
  templateUrl: './comparison.component.html',
  styleUrl: './comparison.component.css',
})
export class ComparisonComponent {
  private readonly features = homeFeatures();
  protected readonly assistName = assistDisplayName();
  protected readonly rows = computed(() => rowsFor(this.features()));
}
