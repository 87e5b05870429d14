import { Component } from '@angular/core';
import { SkillPageComponent } from '../../ui-kit/pages/skill-page.component';

@Component({
  selector: 'app-air-comfort-skill',
  imports: [SkillPageComponent],
  template: `
    <app-skill-page
      image="assets/images/settings/skills/air-comfort-image.svg"
      i18n-imageAlt
      imageAlt="Air Comfort"
      i18n-titleText
      titleText="Air Comfort"
      i18n-description
      description="kivo&#8288;° gives you insights about the indoor air quality, helping you maintain a healthy climate at home."
    >
      <p description i18n>
        Check your room climate and get advice on how to improve it by tapping the Air Comfort widget on the home
        screen.
      </p>
    </app-skill-page>
  `,
})
export class AirComfortSkillComponent {}
