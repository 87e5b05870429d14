/*
 * One component serves ten element names. The tag it is created under picks an entry of
 * EXPLANATIONS, and that entry fills the heading, the paragraphs and the optional link. The entry
 * also decides where the back button leads, with the system selector as the default. The pick
 * itself is read from the flow service, and the boiler is shown beside the system only when the
 * way back is the boiler selector.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { SelectedDevicesComponent } from '../overview/selected-devices.component';
import { HvacSystemComponent } from '../selection/system-cards';
import { EXPLANATIONS } from './explanations';

/** Says why the device does not fit the pick. The element's name chooses the explanation. */
@Component({
  selector: `
    app-incompatible-system, app-incompatible-boiler, app-incompatible-heat-pump,
    app-incompatible-system-for-kd-with-rt, app-incompatible-system-for-kd-with-rf-rt,
    app-incompatible-system-for-lq-with-rt, app-incompatible-system-for-lq-with-rf-rt,
    app-incompatible-system-for-xu-with-aux-control, app-incompatible-system-for-xu-with-receiver,
    app-incompatible-system-for-xu-with-boiler`,
  imports: [ExternalLinkDirective, FlowScreenComponent, HvacSystemComponent, SelectedDevicesComponent],
  template: `
    <app-flow-screen
      [heading]="explanation.heading"
      hasBack
      (back)="flow.navigateToState(explanation.back ?? 'SYSTEM_SELECTOR')"
    >
      @for (paragraph of explanation.paragraphs; track $index) {
        <p>{{ paragraph }}</p>
      }
      @if (explanation.link; as link) {
        <p>
          <a appExternalLink [helpCenterArticle]="link.article">{{ link.text }}</a>
        </p>
      }
      @if (explanation.back === 'BOILER_SELECTOR') {
        <app-selected-devices [system]="flow.system()" [boiler]="flow.boiler()" />
      } @else {
        <app-hvac-system [system]="flow.system()" />
      }
    </app-flow-screen>
  `,
  styleUrl: './verdict-content.css',
})
export class IncompatibleScreenComponent {
  protected readonly flow = inject(InstallationFlowService);
  /**
   * localName is the bare tag, such as "app-incompatible-boiler", so a key of EXPLANATIONS has to
   * equal its selector letter for letter. A selector without an entry would give undefined here,
   * and the template would fail when it reads the heading.
   */
  protected readonly explanation = EXPLANATIONS[inject<ElementRef<Element>>(ElementRef).nativeElement.localName];

  /**
   * Nothing waits for the deletion: the screen is drawn before the answer is there.
   */
  constructor() {
    // The instructions of an earlier choice would now show the wiring of a system that the user does not have.
    this.flow.deleteInstructions().subscribe();
  }
}
