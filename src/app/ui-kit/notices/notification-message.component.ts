/*
 * Turns a notice's type, options and projected parts into signals for its template. The type
 * drives both the host's class and the default icon, while presses leave as outputs. Nothing here
 * changes visibility, so a notice whose owner ignores `closed` stays.
 */
import { Component, booleanAttribute, computed, contentChild, input, output } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import type { SymbolName } from '../icons/symbol-names';
import {
  NotificationMessageButtonTextComponent,
  NotificationMessageIconComponent,
  NotificationMessageSubtitleComponent,
  NotificationMessageTitleComponent,
} from './notification-message-slots';
import { NotificationMessageType } from './notification-message-type';
import { dropRepeatedClicks } from '../buttons/drop-repeated-clicks';

/**
 * As a `Record` over the enum, this fails to compile when a new type has no icon.
 */
const TYPE_ICONS: Record<NotificationMessageType, SymbolName> = {
  [NotificationMessageType.Success]: 'success-icon',
  [NotificationMessageType.Info]: 'info-icon',
  [NotificationMessageType.Warning]: 'warning-icon',
  [NotificationMessageType.Error]: 'error-icon',
};

/** A notice. It reports what the user presses; hiding it is up to its owner. */
@Component({
  selector: 'app-notification-message',
  imports: [SvgSymbolDirective],
  templateUrl: './notification-message.component.html',
  styleUrl: './notification-message.component.css',
  host: { '[class]': '"is-" + type()' },
})
export class NotificationMessageComponent {
  /**
   * Reading it before the first binding throws, so the constructor must not; `symbol` reads it
   * lazily.
   */
  readonly type = input.required<NotificationMessageType>();
  /**
   * With `booleanAttribute` the bare attribute counts as true and the text "false" as false.
   */
  readonly isNested = input(false, { transform: booleanAttribute });
  readonly isVisible = input(true, { transform: booleanAttribute });
  readonly showCloseButton = input(true, { transform: booleanAttribute });
  readonly customIcon = input<SymbolName>();
  readonly showIcon = input(true, { transform: booleanAttribute });
  readonly buttonDisabled = input(false, { transform: booleanAttribute });

  readonly buttonClicked = output();
  readonly closed = output();

  /**
   * This and the next three are undefined while the caller projects no such element.
   */
  protected readonly title = contentChild(NotificationMessageTitleComponent);
  protected readonly subtitle = contentChild(NotificationMessageSubtitleComponent);
  protected readonly ownIcon = contentChild(NotificationMessageIconComponent);
  protected readonly buttonText = contentChild(NotificationMessageButtonTextComponent);
  /**
   * A custom icon wins over the type's: `Warning` alone gives 'warning-icon'. `showIcon` has no
   * say here.
   */
  protected readonly symbol = computed(() => this.customIcon() ?? TYPE_ICONS[this.type()]);

  /** A clickable container around the notice must not react as well. */
  protected close(event: Event): void {
    event.stopPropagation();
    this.closed.emit();
  }

  constructor() {
    dropRepeatedClicks();
  }
}
