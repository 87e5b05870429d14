/*
 * Toggles a class on its host, which inherits its font weight; the bare attribute counts as true.
 */
import { Directive, booleanAttribute, input } from '@angular/core';

@Directive({
  selector: '[kivoTextAi]',
  host: { '[style.font-weight]': '"inherit"', '[class.kvd-text-ai]': 'kivoTextAi()' },
})
export class TextAiDirective {
  readonly kivoTextAi = input(true, { transform: booleanAttribute });
}
