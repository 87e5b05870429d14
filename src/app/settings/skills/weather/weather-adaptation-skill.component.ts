/*
 * Shows a fixed page about the weather adaptation with a title, a picture and two texts; there is
 * no switch, state or service call, as the text calls the Skill always active.
 */
import { Component } from '@angular/core';
import { SkillPageComponent } from '../../../ui-kit/pages/skill-page.component';

@Component({
  selector: 'app-weather-adaptation-skill',
  imports: [SkillPageComponent],
  template: `
    <app-skill-page
      i18n-titleText
      titleText="Weather Adaptation"
      image="assets/images/settings/skills/weather-adaptation-image.svg"
      i18n-imageAlt
      imageAlt="Weather Adaptation"
      i18n-description
      description="kivo⁠° uses local weather information and adapts accordingly to save energy."
    >
      <p description i18n>
        This Skill is always active. Find out how kivo uses it to save energy in your Energy Savings Report.
      </p>
    </app-skill-page>
  `,
})
export class WeatherAdaptationSkillComponent {}
