/*
 * A round, glowing logo that acts as a button for the mouse and the keyboard. Click, Enter and
 * Space all end in the same handler. It hands the button's own element to PanelAnimationService
 * and then opens the overview.
 */
import { Component, ElementRef, inject } from '@angular/core';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { opensPanel } from '../../host/navigation/opens-panel';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { PanelAnimationService } from '../../ui-kit/panel/panel-animation.service';

/** The glowing ring beside the home's name. It opens the overview. */
@Component({
  selector: 'app-velino-button',
  imports: [VelinoLogoComponent],
  template: `
    <span class="glow first"></span>
    <span class="glow second"></span>
    <span class="glow third"></span>
    <span class="glow fourth"></span>
    <span class="disc"><app-velino-logo size="36" animated /></span>
  `,
  styleUrl: './velino-button.component.css',
  host: {
    role: 'button',
    tabindex: '0',
    '[attr.aria-label]': 'label',
    '(click)': 'expendVelinoOverview($event)',
    '(keydown.enter)': 'expendVelinoOverview($event)',
    '(keydown.space)': 'expendVelinoOverview($event)',
  },
})
export class VelinoButtonComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly panelAnimation = inject(PanelAnimationService);
  /**
   * The path function is handed over uncalled, so opensPanel decides when to ask for the path.
   */
  private readonly openOverview = opensPanel(inject(NavigationHelper).velinoOverviewPath);
  protected readonly label = $localize`Velino overview`;

  protected expendVelinoOverview(event: Event): void {
    // Space would otherwise scroll the page, because the host is not a native button that takes
    // the key for itself.
    event.preventDefault();
    // Comes before the navigation, so the starting element is known when the panel opens.
    this.panelAnimation.growFrom(this.element);
    this.openOverview();
  }
}
