/*
 * Gathers the state of the Tendra page for its template, mostly as signals from `TendraFacade` and
 * `HomeFacade`. Opening the page requests the heating system's data, and the incidents too if
 * detection is on and none is at hand. The answers come back through the store, except for a
 * failed load of incidents, which is told from the actions themselves. The heat pump's cards are
 * imported only on demand.
 */
import { NgComponentOutlet } from '@angular/common';
import { Component, inject } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Actions, ofType } from '@ngrx/effects';
import { defer, filter, map, take } from 'rxjs';
import { keyedLoader } from '../../base/keyed-loader';
import { HeatingSystemService } from '../../core/care/heating-system.service';
import { TendraActions } from '../../core/care/tendra.actions';
import { TendraFacade } from '../../core/care/tendra.facade';
import { HomeFacade } from '../../core/home/home.facade';
import { homeHasSorvoSignal } from '../../core/skills/home-skills';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { HeatingActivityUpsellingWidgetComponent, HeatingActivityWidgetComponent } from '../../energy';
import { GoToNavigator } from '../../host/navigation/go-to-navigator';
import { HeatingSystemQuestionnaireWidgetComponent } from '../../installation/instructions';
import { FeedbackCardComponent } from '../../support';
import { SkeletonBoneComponent } from '../../ui-kit/buttons/skeleton-bone.component';
import { LoadableBlockComponent } from '../../ui-kit/pages/loadable-block.component';
import { SettingsPageComponent } from '../../ui-kit/pages/settings-page.component';
import { PanelBaseDirective } from '../../ui-kit/panel/panel-base.directive';
import { HeatingSystemComponent } from './heating-system.component';
import { IncidentStatusWidgetComponent } from './incident-status-widget.component';

/** The home's heating system, and how it is doing. */
@Component({
  selector: 'app-tendra',
  imports: [
    FeedbackCardComponent,
    HeatingActivityUpsellingWidgetComponent,
    HeatingActivityWidgetComponent,
    HeatingSystemComponent,
    HeatingSystemQuestionnaireWidgetComponent,
    IncidentStatusWidgetComponent,
    LoadableBlockComponent,
    NgComponentOutlet,
    SettingsPageComponent,
    SkeletonBoneComponent,
  ],
  templateUrl: './tendra.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
    /* A block that shows nothing must not leave a gap. */
    .settings-form > :empty:not(app-skeleton-bone) {
      display: none;
    }
  `,
})
export class TendraComponent extends PanelBaseDirective {
  private readonly homeFacade = inject(HomeFacade);

  protected readonly tendraFacade = inject(TendraFacade);
  protected readonly goTo = inject(GoToNavigator);
  protected readonly sorvo = inject(PublicSorvoService);
  override panelTitle = $localize`Tendra`;

  /**
   * This and the other signals without an initial value are undefined until their stream emits, so
   * the template has to tell "not known yet" from false or null.
   */
  protected readonly hasLoaded = toSignal(this.tendraFacade.hasLoadedHeatingSystemData$);
  protected readonly isLoading = toSignal(this.tendraFacade.isLoadingBoilerData$);
  protected readonly boilerData = toSignal(this.tendraFacade.boilerData$);
  /**
   * Undefined covers the time before the first answer.
   */
  protected readonly question = toSignal(inject(HeatingSystemService).questionAboutHeatingSystem$);
  /** The store keeps the last incidents when the user has them no longer looked for. */
  protected readonly isWatched = toSignal(this.homeFacade.isIncidentDetectionEnabled$);
  /**
   * Handed on as it is, undefined or null included, this is what the status widget takes as still
   * loading.
   */
  protected readonly incident = toSignal(this.tendraFacade.supplementedIncident$);
  protected readonly hasSorvo = homeHasSorvoSignal();
  protected readonly hasHeatPump = toSignal(this.homeFacade.hasHeatPump$);
  /**
   * False and "not known yet" both become undefined, so the key is either true or absent. `defer`
   * puts off the import until the loader subscribes; a bare promise would fetch the code as soon
   * as it was created.
   */
  protected readonly heatPumpCards = keyedLoader({
    key: () => this.hasHeatPump() || undefined,
    load: () => defer(async () => (await import('./heat-pump-cards.component')).HeatPumpCardsComponent),
  });
  /** A failed load leaves an empty list, which must not pass for "Everything looks good". */
  protected readonly haveIncidentsFailed = toSignal(
    inject(Actions).pipe(
      ofType(TendraActions.incidentsLoaded, TendraActions.incidentsFailed),
      map(({ type }) => type === TendraActions.incidentsFailed.type),
    ),
  );

  /**
   * The field initialisers run before the rest of this body. `haveIncidentsFailed` is therefore
   * already listening when the incidents are requested, which it must be, as `Actions` does not
   * replay what has passed. `incident` likewise holds whatever the store emitted at once.
   * `take(1)` stands before `filter`, so only the first known setting counts: if it is false,
   * nothing is loaded here, even if detection is switched on later. The check for an undefined
   * `id` covers a missing incident as well as one that stands for none.
   */
  constructor() {
    super();
    this.tendraFacade.loadHeatingSystemInfoAndBoilerData();
    // The refresher keeps an open incident current. An empty list may stem from a failed load, so the page asks again.
    this.homeFacade.isIncidentDetectionEnabled$
      .pipe(take(1), filter(Boolean), takeUntilDestroyed())
      .subscribe(() => this.incident()?.id === undefined && this.tendraFacade.loadIncidents());
  }
}
