/*
 * Renders the description of one demo feature: the route supplies the page key, the key selects an
 * entry of `DEMO_PAGES`, and the template draws its symbol, title, lead and points. The heading
 * also serves to name the surrounding panel.
 */
import { Component, ElementRef, afterNextRender, computed, inject, input } from '@angular/core';
import { nameDialog } from '../../ui-kit/dialog/name-dialog';
import { SvgSymbolDirective } from '../../ui-kit/icons/svg-symbol.directive';
import { DEMO_PAGES, DemoPage } from './demo-pages';

/** What a feature does in a home of one's own. */
@Component({
  selector: 'app-demo-details',
  imports: [SvgSymbolDirective],
  template: `
    <span class="icon-in-rings" aria-hidden="true"
      ><svg appSvgSize="56px" [appSvgSymbol]="content().symbol"></svg
    ></span>
    <h1>{{ content().title }}</h1>
    <p class="lead">{{ content().lead }}</p>
    <ul>
      @for (point of content().points; track point.text) {
        <li>
          <svg aria-hidden="true" [appSvgSymbol]="point.symbol"></svg>
          <span>{{ point.text }}</span>
        </li>
      }
    </ul>
    <p class="note" i18n>The demo can only describe this. In your own home it works with your rooms.</p>
  `,
  styleUrl: './demo-details.component.css',
})
export class DemoDetailsComponent {
  /** From the route. */
  readonly page = input.required<DemoPage>();
  protected readonly content = computed(() => DEMO_PAGES[this.page()]);

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // The heading and the panel around it are not in the document yet while the constructor runs,
    // so both are looked up after the first render. This happens once.
    afterNextRender({ read: () => nameDialog(host.closest('.b-panel'), host.querySelector('h1')) });
  }
}
