/*
 * Supplies the notice and banner examples with their types, their visibility and a counter of
 * presses. The two visibility signals start as true, so both examples are there at the first
 * drawing, and the animation flag covers just that moment. The class itself changes none of these
 * signals.
 */
import { Component, inject, signal } from '@angular/core';
import { disableInitialAnimation } from '../floating/disable-initial-animation';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { BannerDescriptionComponent, BannerHeaderComponent, BannerIconComponent } from '../notices/banner-slots';
import { BannerComponent } from '../notices/banner.component';
import { BannerService } from '../notices/banner.service';
import { InfoBoxType } from '../notices/info-box-type';
import { InfoBoxComponent } from '../notices/info-box.component';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageIconComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from '../notices/notification-message-slots';
import { NotificationMessageType } from '../notices/notification-message-type';
import { NotificationMessageComponent } from '../notices/notification-message.component';
import { GalleryStateComponent } from './gallery-state.component';

@Component({
  selector: 'app-gallery-notices',
  imports: [
    BannerComponent,
    BannerDescriptionComponent,
    BannerHeaderComponent,
    BannerIconComponent,
    GalleryStateComponent,
    InfoBoxComponent,
    NotificationMessageButtonTextComponent,
    NotificationMessageComponent,
    NotificationMessageIconComponent,
    NotificationMessageSubtitleComponent,
    NotificationMessageTitleComponent,
    SvgSymbolDirective,
  ],
  templateUrl: './notices-section.component.html',
  styleUrl: './gallery-columns.css',
})
export class NoticesSectionComponent {
  protected readonly bannerService = inject(BannerService);
  /**
   * The millisecond counts from the creation of this component. A notice that is shown again later
   * finds the flag false and may animate.
   */
  protected readonly disableAnimation = disableInitialAnimation();
  /**
   * Templates reach only members of their class, so the imported type is repeated as a field.
   */
  protected readonly NotificationMessageType = NotificationMessageType;
  /**
   * Taken from the type itself, so a value added there turns up here without a second list to
   * keep.
   */
  protected readonly infoBoxTypes = Object.values(InfoBoxType);
  protected readonly isNoticeVisible = signal(true);
  protected readonly isBannerVisible = signal(true);
  protected readonly presses = signal(0);
}
