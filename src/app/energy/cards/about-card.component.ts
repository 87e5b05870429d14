import { Component } from '@angular/core';
import { FootnoteComponent } from '../../ui-kit/notices/footnote.component';

@Component({
  selector: 'app-about-card',
  imports: [FootnoteComponent],
  template: `
    <app-footnote i18n>
      Valtry allows you to track your energy usage to take control of your heating spending. The estimate is made taking
      several factors into account, such as your boiler’s activity and/or consumption data. The estimated cost is
      calculated using the average energy price in your region or the unit price from your heating bill once given.
    </app-footnote>
  `,
  styles: ':host { display: block; padding-block: 16px; }',
})
export class AboutCardComponent {}
