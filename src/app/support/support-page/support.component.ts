/*
 * Supplies the support page with the current home, two outside addresses and a way back. The page
 * loads nothing itself: the home comes from the shared facade as a signal, and the template draws
 * on these fields.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { HomeFacade } from '../../core/home/home.facade';
import { injectLeave } from '../../host/navigation/leave';
import { ExternalLinkDirective } from '../../ui-kit/behaviours/external-link.directive';
import { ListItemComponent } from '../../ui-kit/lists/list-item.component';
import { ListComponent } from '../../ui-kit/lists/list.component';
import { PanelBodyComponent } from '../../ui-kit/panel/panel-body.component';
import { PanelHeaderComponent } from '../../ui-kit/panel/panel-header.component';
import { PanelComponent } from '../../ui-kit/panel/panel.component';
import { SingleViewComponent } from '../../ui-kit/panel/single-view.component';

/** Where to read on. Two countries have a help centre for electricity too. */
@Component({
  selector: 'app-support',
  imports: [
    ExternalLinkDirective,
    ListComponent,
    ListItemComponent,
    PanelBodyComponent,
    PanelComponent,
    PanelHeaderComponent,
    SingleViewComponent,
  ],
  templateUrl: './support.component.html',
  styles: `
    :host {
      display: block;
      height: 100%;
    }
  `,
})
export class SupportComponent {
  /**
   * Has to run while the component is being constructed, as a field initialiser does, because it
   * relies on injection.
   */
  protected readonly goBack = injectLeave();
  /**
   * Undefined until the facade gives its first home, so the template has to cope without one. The
   * subscription ends with the component.
   */
  protected readonly home = toSignal(inject(HomeFacade).home$);
  protected readonly energyHelpCenter = 'https://energy.help.kivo.example/de/';
  protected readonly supplierHelpCenter = 'https://www.kelbrix.example/de/hilfe/';
}
