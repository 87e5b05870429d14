import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { IS_LINE_LUMO } from '../../../core/home/is-line-lumo';
import { ZoneControllerAssignmentLumoComponent } from './zone-controller-assignment-lumo.component';
import { ZoneControllerAssignmentComponent } from './zone-controller-assignment.component';

/** Both product lines have their page at one address, and routes are matched before the home is known. */
@Component({
  selector: 'app-zone-assignment',
  imports: [ZoneControllerAssignmentComponent, ZoneControllerAssignmentLumoComponent],
  template: `
    @if (isLumo()) {
      <app-zone-controller-assignment-lumo />
    } @else {
      <app-zone-controller-assignment />
    }
  `,
})
export class ZoneAssignmentComponent {
  protected readonly isLumo = toSignal(inject(IS_LINE_LUMO));
}
