/*
 * Gives the tiles their inputs and a click handler on the host element. A subclass makes its tile
 * lead somewhere by setting settingsStack. The isNavigating flag lives in the shared store, so one
 * running navigation blocks taps on the other tiles as well.
 */
import { Directive, computed, inject, input } from '@angular/core';
import { NavigationHelper } from '../../../host/navigation/navigation-helper';
import { StackRouter } from '../../../host/navigation/stack-router.service';
import type { StackEntry } from '../../../host/navigation/stack-state';
import { VelinoFeature } from '../velino-overview';
import { VelinoOverviewStore } from '../velino-overview.store';

/** The base of every tile. While its feature is off, a tap leads to the page that turns it on. */
@Directive({ host: { '[class.interactive]': 'isInteractive()', '(click)': 'onClick()' } })
export abstract class VelinoFeatureTile {
  readonly feature = input.required<VelinoFeature>();
  readonly active = input(true);

  private readonly stackRouter = inject(StackRouter);
  protected readonly paths = inject(NavigationHelper);
  protected readonly velinoOverviewStore = inject(VelinoOverviewStore);
  /** Features that are always on have none. */
  protected readonly settingsStack?: () => readonly StackEntry[];
  /**
   * Computed on first read, after the subclass has set settingsStack. That field is no signal, so
   * a later change to it would go unnoticed.
   */
  protected readonly isInteractive = computed(() => !this.active() && !!this.settingsStack);

  protected onClick(): void {
    if (!this.isInteractive() || this.velinoOverviewStore.isNavigating()) return;
    this.velinoOverviewStore.setIsNavigating(true);
    // Runs after success and failure alike, so a failed navigation does not leave the tiles
    // blocked.
    void this.clickHandler().finally(() => this.velinoOverviewStore.setIsNavigating(false));
  }

  private clickHandler(): Promise<boolean> {
    // onClick has already checked isInteractive, which is false without a settingsStack.
    return this.stackRouter.setSettingsStackAndNavigate(this.settingsStack!());
  }
}
