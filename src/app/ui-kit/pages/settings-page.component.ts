import { Component, TemplateRef, booleanAttribute, input, output } from '@angular/core';
import { PanelBodyComponent } from '../panel/panel-body.component';
import { PanelFooterComponent } from '../panel/panel-footer.component';
import { PanelHeaderButtonType } from '../panel/panel-header-button-type';
import { PanelHeaderComponent } from '../panel/panel-header.component';
import { PanelComponent } from '../panel/panel.component';
import { PageContentComponent } from './page-content.component';
import { BackButtonRule, PageFrameDirective } from './page-frame.directive';

/**
 * A page with a title bar, content that scrolls, and a footer that stays in view and takes whatever is marked `footer`.
 * It fills its place: beside the menu, the whole screen, or a panel. The content's style classes are listed in
 * `page-content.component.css`.
 */
@Component({
  selector: 'app-settings-page',
  imports: [PageContentComponent, PanelBodyComponent, PanelComponent, PanelFooterComponent, PanelHeaderComponent],
  template: `
    <kivo-panel level="0" [class.fills]="fills()">
      <app-panel-header
        [titleText]="titleText()"
        [isLoading]="loading()"
        [leftButton]="showsBack(back()) ? leftButton() : undefined"
        [rightButton]="rightButton()"
        [isRightButtonDisabled]="rightDisabled()"
        [dropDownList]="dropDownList()"
        (leftBtnClick)="goBack()"
        (rightBtnClick)="rightClick.emit()"
      />
      <kivo-panel-body>
        <app-page-content [skeleton]="skeleton()" [failed]="failed()" (retry)="retry.emit()">
          <ng-content />
        </app-page-content>
      </kivo-panel-body>
      @if (hasContent()) {
        <app-panel-footer><ng-content select="[footer]" /></app-panel-footer>
      }
    </kivo-panel>
  `,
  styleUrl: './page-frame.css',
})
export class SettingsPageComponent extends PageFrameDirective {
  readonly back = input<BackButtonRule>('always');
  readonly leftButton = input<'BACK' | 'CLOSE'>('BACK');
  /** The title bar shows that something is being loaded or saved. */
  readonly loading = input(false, { transform: booleanAttribute });
  readonly rightButton = input<PanelHeaderButtonType>();
  readonly rightDisabled = input(false, { transform: booleanAttribute });
  /** Opened by the right button. */
  readonly dropDownList = input<TemplateRef<unknown>>();
  /** The content takes all the height above the footer also in a wide window, as a map needs it. */
  readonly fills = input(false, { transform: booleanAttribute });

  readonly rightClick = output();
}
