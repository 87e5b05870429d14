import { Component, Directive, TemplateRef, contentChild, inject, input, viewChild } from '@angular/core';

/** Marks the template that replaces a tab's text label. */
@Directive({ selector: 'ng-template[kivoTabLabel]' })
export class TabLabelDirective {
  readonly template = inject<TemplateRef<unknown>>(TemplateRef);
}

/** One tab of `kivo-tab-group`, which shows its content while the tab is chosen. */
@Component({
  selector: 'kivo-tab',
  template: `<ng-template #body><ng-content /></ng-template>`,
})
export class TabComponent {
  readonly tabLabel = input('');
  readonly disabled = input(false);
  readonly tabLabelTemplate = contentChild(TabLabelDirective);
  readonly tabBodyTemplate = viewChild.required<TemplateRef<unknown>>('body');
}
