/*
 * Prepares a room's zone controllers for display and opens the page where they are assigned. The
 * parent passes in the room id and the serial numbers, while the product line and the overview
 * come from shared services. This component holds no state of its own and saves nothing.
 */
import { Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { GoToNavigator } from '../../../host/navigation/go-to-navigator';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { OverviewLoader } from '../overview-loader';

/** The section of a room's page that tells which devices switch the heating system on for the room. */
@Component({
  selector: 'app-zone-controller',
  imports: [ExternalLinkDirective, ListComponent, ListItemComponent],
  templateUrl: './zone-controller.component.html',
  styles: '.serial { display: block; overflow-wrap: normal; }',
  host: { class: 'settings-section' },
})
export class ZoneControllerComponent {
  private readonly goTo = inject(GoToNavigator);

  readonly roomId = input.required<number>();
  /** A classic room without a controller lists null. */
  readonly zoneControllers = input<readonly (string | null)[]>();

  protected readonly isLineLumoHome = toSignal(inject(IS_LINE_LUMO));
  protected readonly overview = inject(OverviewLoader).overview;
  /**
   * Boolean drops null and empty strings, so [null] becomes [] and [null, 'a'] becomes ['a']. A
   * missing input gives an empty list too, and the template always gets an array.
   */
  protected readonly serialNumbers = computed(() => this.zoneControllers()?.filter(Boolean) ?? []);

  protected goToZoneAssignment(): void {
    void this.goTo.roomSettings(this.roomId(), 'zone-assignment');
  }
}
