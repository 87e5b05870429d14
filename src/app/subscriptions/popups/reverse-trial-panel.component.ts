/*
 * Frames a promotion popup with title, picture and button, and leaves the decision to close to the
 * popup inside which it is used. A collapse request is emitted as closeClicked and closes nothing
 * by itself; the popup records the answer and then calls collapsePanelAndNavigateToHome, which
 * performs the collapse through the base class.
 */
import { Component, contentChild, inject, input, output } from '@angular/core';
import { HomeFacade } from '../../core/home/home.facade';
import { assistBrand } from '../../core/skills/assist-brand';
import { ButtonComponent } from '../../ui-kit/buttons/button.component';
import { ThemedImageDirective } from '../../ui-kit/media/themed-image.directive';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelLifecycleBase } from '../../ui-kit/panel/panel-lifecycle-base';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { ContentButtonTextComponent } from './reverse-trial-content';

/** The frame of every promotion's popup. Escape and the backdrop count as its close button; the popup closes it. */
@Component({
  selector: 'app-reverse-trial-panel',
  imports: [ButtonComponent, PanelBodyComponent, PanelComponent, PanelHeaderComponent, ThemedImageDirective],
  templateUrl: './reverse-trial-panel.component.html',
  styleUrls: ['../../ui-kit/pages/centred-picture.css', './reverse-trial-panel.component.css'],
})
export class ReverseTrialPanelComponent extends PanelLifecycleBase {
  readonly panelTitle = input.required<string>();
  readonly imgSrc = input<string>();
  readonly imgAlt = input<string>();
  readonly buttonClicked = output();
  readonly closeClicked = output();

  /**
   * Undefined if the popup projects no button text.
   */
  protected readonly buttonText = contentChild(ContentButtonTextComponent);
  protected readonly brand = assistBrand();

  constructor() {
    super();
    // A trial that has just begun or ended changes what the home may do.
    inject(HomeFacade).refreshHome();
  }

  override onPanelCollapseRequest(): void {
    this.closeClicked.emit();
  }

  collapsePanelAndNavigateToHome(): void {
    // This has to be super, not this: the override above would emit closeClicked again, the popup
    // would call back here, and the two would loop without end.
    super.onPanelCollapseRequest({ replaceUrl: true });
  }

  protected defaultAlt(assistName: string): string {
    // The word between the colons names the placeholder for translators and is not printed: Velino
    // gives "Velino demo picture" in the source text.
    return $localize`${assistName}:assistName: demo picture`;
  }
}
