import { Component, input, output } from '@angular/core';
import { KivoIconValtryComponent } from '../../ui-kit/icons/inline/kivo-icon-valtry.component';
import { BannerDescriptionComponent, BannerHeaderComponent } from '../../ui-kit/notices/banner-slots';
import { BannerComponent } from '../../ui-kit/notices/banner.component';

/** A banner under Valtry's icon. The content is its text. */
@Component({
  selector: 'app-vly-banner',
  imports: [BannerComponent, BannerDescriptionComponent, BannerHeaderComponent, KivoIconValtryComponent],
  template: `
    <app-banner (clicked)="clicked.emit()" (closed)="closed.emit()">
      <app-banner-header><kivo-icon-valtry banner-icon aria-hidden="true" />{{ titleText() }}</app-banner-header>
      <app-banner-description><ng-content /></app-banner-description>
    </app-banner>
  `,
  styles: 'kivo-icon-valtry { font-size: 20px; }',
})
export class VlyBannerComponent {
  readonly titleText = input('Valtry');
  readonly clicked = output();
  readonly closed = output();
}
