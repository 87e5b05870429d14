/*
 * Shows a clickable card that advertises heating activity monitoring, with a sentence that names
 * the offering assistDisplayName supplies. It loads no heating data and binds no click handler of
 * its own.
 */
import { Component } from '@angular/core';
import { assistDisplayName } from '../../../core/skills/home-skills';
import { CardBodyComponent } from '../../../ui-kit/lists/card-body.component';
import { CardThumbnailComponent } from '../../../ui-kit/lists/card-thumbnail.component';
import { CardTitleComponent } from '../../../ui-kit/lists/card-title.component';
import { CardComponent } from '../../../ui-kit/lists/card.component';
import { ThemedImageDirective } from '../../../ui-kit/media/themed-image.directive';

/** What the subscription would show in its place. The page around it handles the tap. */
@Component({
  selector: 'app-heating-activity-upselling-widget',
  imports: [CardBodyComponent, CardComponent, CardThumbnailComponent, CardTitleComponent, ThemedImageDirective],
  template: `
    <app-card isClickable [showArrow]="false" [showShadow]="false">
      <app-card-title i18n>Track your Heating Activity</app-card-title>
      @if (assistName(); as name) {
        <app-card-body i18n>With {{ name }} you can monitor your heating system’s activity.</app-card-body>
      }
      <app-card-thumbnail>
        <img
          appThemedImage
          src="assets/images/tendra/heating-activity.svg"
          width="72"
          height="72"
          i18n-alt
          alt="heating activity"
        />
      </app-card-thumbnail>
    </app-card>
  `,
  styles: `
    app-card app-card-thumbnail {
      margin-right: 0;
      padding-right: 0;
    }
  `,
})
export class HeatingActivityUpsellingWidgetComponent {
  /**
   * The template calls this as a function and leaves out the whole sentence while the result is
   * empty, so the card can appear with just its title and picture.
   */
  protected readonly assistName = assistDisplayName();
}
