/*
 * Splits the zone controllers of a Lumo room into the fixed one and those that can be chosen, and
 * shapes both for the lists in the template. Everything is computed from the list in the state
 * service, which is provided here and so lives as long as this page. A toggle there updates the
 * options, the selection and the heading without further work in this class.
 */
import { Component, computed, inject } from '@angular/core';
import { deviceDisplayName } from '../../../core/devices/device-models';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { SvgSymbolDirective } from '../../../ui-kit/icons/svg-symbol.directive';
import { Choice, ChoiceListComponent } from '../../../ui-kit/lists/choice-list.component';
import { ListItemComponent } from '../../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../../ui-kit/lists/list.component';
import { SettingsPageComponent } from '../../../ui-kit/pages/settings-page.component';
import { deviceOutline } from '../device-outline';
import { CurrentRoom } from '../room/current-room.service';
import { RoomZoneController } from './zone-controller-api.service';
import { ZoneControllerAssignmentLineLumoStateService } from './zone-controller-assignment-lumo-state.service';

/**
 * The serial number is both the value and the label, so a choice leads straight back to its
 * device.
 */
const toChoice = ({ serialNumber, type }: RoomZoneController) =>
  ({
    value: serialNumber,
    label: serialNumber,
    secondary: deviceDisplayName(type),
    icon: deviceOutline(type),
    sprite: 'deviceIcons',
  }) satisfies Choice<string>;

/** A Lumo room may have several zone controllers. */
@Component({
  selector: 'app-zone-controller-assignment-lumo',
  imports: [
    ChoiceListComponent,
    ExternalLinkDirective,
    ListComponent,
    ListItemComponent,
    SettingsPageComponent,
    SvgSymbolDirective,
  ],
  providers: [ZoneControllerAssignmentLineLumoStateService],
  templateUrl: './zone-controller-assignment-lumo.component.html',
  styles: 'svg { flex: none; width: 40px; height: 40px; stroke-width: 1.1; }',
})
export class ZoneControllerAssignmentLumoComponent {
  /**
   * `state` is declared further down, which works because a computed runs only when it is first
   * read. Reading it directly in this initializer would find undefined.
   */
  private readonly choosable = computed(() => this.state.zoneControllers().filter(({ isFixed }) => !isFixed));

  protected readonly state = inject(ZoneControllerAssignmentLineLumoStateService);
  protected readonly room = inject(CurrentRoom);
  protected readonly fixed = computed(() => {
    // Only the first fixed controller is shown, while `choosable` leaves out all fixed ones.
    // Without one the result is undefined, and `toChoice` must not be called with that.
    const fixed = this.state.zoneControllers().find(({ isFixed }) => isFixed);
    return fixed && toChoice(fixed);
  });
  protected readonly heading = computed(() =>
    this.fixed() ? $localize`Additional Zone Controllers` : $localize`Zone Controller`,
  );
  protected readonly options = computed(() => this.choosable().map(toChoice));
  /**
   * flatMap filters and maps in one step: a serial number is kept, and an empty array adds
   * nothing. With a assigned and b not, the result is ['a'].
   */
  protected readonly assigned = computed(() =>
    this.choosable().flatMap(({ isAssigned, serialNumber }) => (isAssigned ? serialNumber : [])),
  );

  constructor() {
    // The service does not load by itself. Without this call `isLoading` would stay true.
    this.state.loadData();
  }
}
