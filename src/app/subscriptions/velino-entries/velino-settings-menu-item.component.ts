/*
 * A card that leads to the Velino settings and shows their state. Its second line depends on
 * whether the home has the skills, its background on whether the settings page is open. Both are
 * signals, so the card follows changes without a subscription of its own. A click reaches
 * openVelinoSettings through the card's clicked output, and PublicSorvoService does the
 * navigation.
 */
import { Component, inject } from '@angular/core';
import { Router, isActive } from '@angular/router';
import { homeHasSorvoSignal } from '../../core/skills/home-skills';
import { PublicSorvoService } from '../../core/skills/public-sorvo.service';
import { NavigationHelper } from '../../host/navigation/navigation-helper';
import { VelinoLogoComponent } from '../../ui-kit/brand/velino-logo.component';
import { CardBodyComponent } from '../../ui-kit/lists/card-body.component';
import { CardTitleComponent } from '../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../ui-kit/lists/card.component';

/** The card at the top of the settings menu. */
@Component({
  selector: 'app-velino-settings-menu-item',
  imports: [CardBodyComponent, CardComponent, CardTitleComponent, VelinoLogoComponent],
  template: `
    <app-card
      isClickable
      bigArrow
      [showShadow]="false"
      [backgroundColor]="isOpen() ? 'tertiary-lvl-0' : 'secondary-lvl-0'"
      (clicked)="openVelinoSettings()"
    >
      <app-card-title><app-velino-logo />{{ name }}</app-card-title>
      <app-card-body>
        @if (hasVelino()) {
          <ng-container i18n>Active in your home</ng-container>
        } @else {
          <ng-container i18n>Unlock up to 10 intelligent features</ng-container>
        }
      </app-card-body>
    </app-card>
  `,
  styles: `
    app-card app-card-title {
      display: flex;
      align-items: center;
      gap: 12px;
      margin-bottom: 2px;
    }
    app-card-body {
      margin: 0 8px 0 36px;
      font: var(--kvd-text-caption);
    }
  `,
})
export class VelinoSettingsMenuItemComponent {
  private readonly sorvo = inject(PublicSorvoService);
  /**
   * Inserted as a plain value and not marked for translation, so the name is the same in each
   * language.
   */
  protected readonly name = 'Velino';
  protected readonly hasVelino = homeHasSorvoSignal();
  /**
   * A signal that follows the router's current address. The path itself is read once, when the
   * card is created.
   */
  protected readonly isOpen = isActive(inject(NavigationHelper).velinoSettingsPath(), inject(Router));

  protected openVelinoSettings(): void {
    void this.sorvo.pushVelinoSettingsRoute();
  }
}
