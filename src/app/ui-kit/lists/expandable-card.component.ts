/*
 * Takes the open state as an input and hands clicks out as events, so it holds nothing of its own
 * besides an id.
 */
import { Component, booleanAttribute, input, output } from '@angular/core';
import { SvgSymbolDirective } from '../icons/svg-symbol.directive';

/**
 * Shared by all instances: the first card gets expandable-card-1, the next expandable-card-2.
 */
let lastId = 0;

/** The page keeps the state: it changes `isExpanded` when `clicked` comes. */
@Component({
  selector: 'app-expandable-card',
  imports: [SvgSymbolDirective],
  templateUrl: './expandable-card.component.html',
  styleUrl: './expandable-card.component.css',
})
export class ExpandableCardComponent {
  readonly isExpanded = input(false, { transform: booleanAttribute });
  readonly clicked = output<Event>();

  protected readonly id = `expandable-card-${++lastId}`;
}
