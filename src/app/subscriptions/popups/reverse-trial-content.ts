/*
 * Supplies the text slots of a promotion popup: thin wrappers that project their content, some
 * with a style of their own.
 */
import { Component } from '@angular/core';

@Component({
  selector: 'app-reverse-trial-content-header',
  template: '<h2><ng-content /></h2>',
  styles: `
    h2 {
      font: var(--kvd-text-title-2);
      letter-spacing: -0.02em;
    }
  `,
})
export class ContentHeaderComponent {}

@Component({
  selector: 'app-reverse-trial-content-text',
  template: '<p><ng-content /></p>',
  styles: ':host { color: var(--color-text-secondary); }',
})
export class ContentTextComponent {}

/**
 * No element is put around the text, and ReverseTrialPanelComponent finds this component by its
 * class through contentChild.
 */
@Component({ selector: 'app-reverse-trial-content-button-text', template: '<ng-content />' })
export class ContentButtonTextComponent {}

@Component({
  selector: 'app-reverse-trial-content-additional-info',
  template: '<p><ng-content /></p>',
  styles: ':host { font: var(--kvd-text-caption); color: var(--color-text-secondary); }',
})
export class ContentAdditionalInfoComponent {}
