import { Component } from '@angular/core';

/** Shows where a boiler carries its names. The content says what to look for. */
@Component({
  selector: 'app-boiler-details-guide',
  template: `
    <img src="assets/images/tendra/boiler-type-plate.svg" width="240" height="160" alt="" />
    <h2><ng-content /></h2>
    <p i18n>Look on the front of the boiler, behind the flap of its control panel, or on its rating plate.</p>
  `,
  styles: `
    :host {
      display: grid;
      gap: 8px;
      justify-items: center;
      max-width: 22rem;
      margin: 16px auto;
      text-align: center;
      overflow-wrap: anywhere;
    }
    h2 {
      margin-top: 8px;
      font: var(--kvd-text-headline);
    }
    p {
      color: var(--color-text-secondary);
    }
  `,
})
export class BoilerDetailsGuideComponent {}
