import { Component, ElementRef, ViewEncapsulation, inject, input, output } from '@angular/core';
import { ButtonComponent } from '../buttons/button.component';
import { SkeletonListItemComponent } from '../buttons/skeleton-list-item.component';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/** The content of a page frame, or what stands in for it. It brings the style classes that pages use. */
@Component({
  selector: 'app-page-content',
  imports: [ButtonComponent, SkeletonListItemComponent, SvgSymbolDirective],
  template: `
    @if (failed()) {
      <div class="settings-empty">
        <span class="icon-in-rings" aria-hidden="true"><svg appSvgSymbol="offline"></svg></span>
        <div role="alert"><h2 i18n>This page could not be loaded</h2></div>
        <p i18n>Your devices keep running with their current settings. Check your Internet connection and try again.</p>
        <button type="button" kivoButton i18n (click)="tryAgain()">Try again</button>
      </div>
    } @else if (skeleton()) {
      <div>
        <app-skeleton-list-item />
        <app-skeleton-list-item />
        <app-skeleton-list-item />
      </div>
    } @else {
      <ng-content />
    }
  `,
  styleUrl: './page-content.component.css',
  // The classes are for the markup of the pages.
  encapsulation: ViewEncapsulation.None,
  host: { class: 'settings-stack', '[attr.aria-busy]': '(skeleton() && !failed()) || null' },
})
export class PageContentComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly skeleton = input(false);
  readonly failed = input(false);
  readonly retry = output();

  /** The button goes away, so the focus waits where the content will stand. */
  protected tryAgain(): void {
    this.host.tabIndex = -1;
    this.host.focus({ preventScroll: true });
    this.retry.emit();
  }
}
