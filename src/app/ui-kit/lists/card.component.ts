import { Component, booleanAttribute, computed, contentChild, input, output } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';
import { CardTitleComponent } from './card-title.component';

export type CardBackground =
  'primary-lvl-0' | 'primary-lvl-1' | 'secondary-lvl-0' | 'secondary-lvl-1' | 'tertiary-lvl-0' | 'tertiary-lvl-1';

let lastId = 0;

/**
 * What makes a clickable card reachable by keyboard and screen reader is a button behind its content, not around it. So
 * a card with a title may hold controls of its own. Without a title the button says all that the card holds, and screen
 * readers find nothing else in it.
 */
@Component({
  selector: 'app-card',
  imports: [SvgSymbolDirective],
  templateUrl: './card.component.html',
  styleUrl: './card.component.css',
  host: {
    '[class]': 'backgroundColor()',
    '[class.is-clickable]': 'isClickable()',
    '[class.is-expandable]': 'isExpandable()',
    '[class.is-expanded]': 'isExpanded()',
    '[class.has-shadow]': 'showShadow()',
    '[class.has-big-arrow]': 'bigArrow()',
    '(click)': 'clicked.emit($event)',
  },
})
export class CardComponent {
  readonly isClickable = input(false, { transform: booleanAttribute });
  readonly isExpandable = input(false, { transform: booleanAttribute });
  readonly isExpanded = input(false, { transform: booleanAttribute });
  readonly showShadow = input(true, { transform: booleanAttribute });
  readonly backgroundColor = input<CardBackground>('secondary-lvl-0');
  readonly showArrow = input(true, { transform: booleanAttribute });
  readonly bigArrow = input(false, { transform: booleanAttribute });
  readonly clicked = output<Event>();

  protected readonly contentId = `card-${++lastId}`;
  private readonly title = contentChild(CardTitleComponent);
  protected readonly labelId = computed(() => this.title()?.id ?? this.contentId);
  protected readonly ariaExpanded = computed(() =>
    this.isExpandable() || this.isExpanded() ? this.isExpanded() : undefined,
  );
}
