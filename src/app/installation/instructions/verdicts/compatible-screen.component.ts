/*
 * Lets the user confirm a picked system, for three element names and a bridging case. What differs
 * between them is gathered in variant: the signal that holds the pick, the state to go back to and
 * the action on confirmation. Two further flags, for a missing boiler and a current limitation,
 * can be raised only for a plain system.
 */
import { Component, ElementRef, booleanAttribute, computed, inject, input, signal } from '@angular/core';
import { ExternalLinkDirective } from '../../../ui-kit/behaviours/external-link.directive';
import { ButtonComponent } from '../../../ui-kit/buttons/button.component';
import { LoadingSpinnerComponent } from '../../../ui-kit/buttons/loading-spinner.component';
import { InfoBoxType } from '../../../ui-kit/notices/info-box-type';
import { InfoBoxComponent } from '../../../ui-kit/notices/info-box.component';
import { hasHighCurrentLimitation, needsBoiler } from '../data/verdicts';
import { InstallationFlowService } from '../flow/installation-flow.service';
import { FlowScreenComponent } from '../overview/flow-screen.component';
import { HvacSystemComponent } from '../selection/system-cards';

/** Asks the user to compare their pick with what they own. The element's name tells what has been picked. */
@Component({
  selector: 'app-compatible-system, app-compatible-boiler, app-compatible-heat-pump',
  imports: [
    ButtonComponent,
    ExternalLinkDirective,
    FlowScreenComponent,
    HvacSystemComponent,
    InfoBoxComponent,
    LoadingSpinnerComponent,
  ],
  templateUrl: './compatible-screen.component.html',
  styleUrl: './verdict-content.css',
})
export class CompatibleScreenComponent {
  protected readonly flow = inject(InstallationFlowService);
  /**
   * The tag of the host element, e.g. 'app-compatible-boiler'. A selector that is renamed has to
   * be renamed in the comparisons too, or it is treated as a plain system by variant.
   */
  private readonly name = inject<ElementRef<Element>>(ElementRef).nativeElement.localName;

  /**
   * The bare attribute counts as true.
   */
  readonly bridgingCase = input(false, { transform: booleanAttribute });

  protected readonly InfoBoxType = InfoBoxType;
  protected readonly systemHighCurrentLimitationAccepted = signal(false);

  /**
   * picked is the signal itself, not its value, so a new pick does not build a new variant.
   */
  protected readonly variant = computed(() => {
    const { flow } = this;
    // Comes before the names, so the bridging case wins on whichever element it is set.
    if (this.bridgingCase())
      return {
        picked: flow.bridgingSystem,
        back: 'BRIDGING_RT_SELECTOR',
        confirm: () => flow.confirmBridgingSystem(),
      } as const;
    if (this.name === 'app-compatible-boiler')
      return { picked: flow.boiler, back: 'BOILER_SELECTOR', confirm: () => flow.confirmBoiler() } as const;
    if (this.name === 'app-compatible-heat-pump')
      return { picked: flow.system, back: 'HEAT_PUMP_SELECTOR', confirm: () => flow.confirmSystem() } as const;
    // asksForBoiler is read on confirmation, so the system picked at that moment decides whether
    // the boiler search comes first.
    const confirm = () => (this.asksForBoiler() ? flow.navigateToState('BOILER_SELECTOR') : flow.confirmSystem());
    return { picked: flow.system, back: 'SYSTEM_SELECTOR', confirm } as const;
  });

  private readonly isOfSystem = computed(() => this.name === 'app-compatible-system' && !this.bridgingCase());
  protected readonly asksForBoiler = computed(() => this.isOfSystem() && needsBoiler(this.flow.system()));
  protected readonly limitsCurrent = computed(() => this.isOfSystem() && hasHighCurrentLimitation(this.flow.system()));
}
