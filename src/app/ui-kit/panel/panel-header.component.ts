import { Component, DestroyRef, ElementRef, TemplateRef, afterNextRender, inject, input, output } from '@angular/core';
import { announceHeading } from '../behaviours/keep-focus';
import { IconButtonComponent } from '../buttons/icon-button.component';
import { LoadingSpinnerComponent } from '../buttons/loading-spinner.component';
import { DropDownListTriggerDirective } from '../select/drop-down-list-trigger.directive';
import { PanelHeaderButtonType } from './panel-header-button-type';
import { PanelHeaderIconComponent } from './panel-header-icon.component';

let nextId = 0;

/** The title bar of panels and pages, with up to three buttons. */
@Component({
  selector: 'app-panel-header',
  imports: [DropDownListTriggerDirective, IconButtonComponent, LoadingSpinnerComponent, PanelHeaderIconComponent],
  templateUrl: './panel-header.component.html',
  styleUrl: './panel-header.component.css',
})
export class PanelHeaderComponent {
  readonly titleText = input('');
  readonly leftButton = input<PanelHeaderButtonType>();
  readonly rightButton = input<PanelHeaderButtonType>();
  readonly rightSecondButton = input<PanelHeaderButtonType>();
  readonly isLoading = input(false);
  /** Colour variant, such as "white" on coloured grounds. */
  readonly colorClass = input<string>();
  readonly isSingleLineTitle = input(false);
  readonly isLeftButtonDisabled = input(false);
  readonly isRightButtonDisabled = input(false);
  /** Opened by the right button. */
  readonly dropDownList = input<TemplateRef<unknown>>();

  readonly leftBtnClick = output<Event>();
  readonly rightBtnClick = output<Event>();
  readonly rightSecondBtnClick = output<Event>();

  protected readonly titleId = `panel-title-${nextId++}`;

  constructor() {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyRef = inject(DestroyRef);
    afterNextRender(() => {
      const heading = host.querySelector('h1');
      // A menu that has come along with a page stands beside it or is hidden, and the page says its own heading.
      const isMenu = host.closest('kivo-split-view.detail-activated > kivo-master-view');
      if (heading && !isMenu) announceHeading(heading);
      const panel = host.closest('[role="dialog"]');
      const covered = panel?.getAttribute('aria-labelledby');
      panel?.setAttribute('aria-labelledby', this.titleId);
      // A page that lay over another one gives the panel its former name back.
      destroyRef.onDestroy(() => {
        if (covered && panel?.getAttribute('aria-labelledby') === this.titleId)
          panel.setAttribute('aria-labelledby', covered);
      });
    });
  }

  protected variant(name: string): string {
    const color = this.colorClass();
    return color ? `${name}--${color}` : '';
  }
}
