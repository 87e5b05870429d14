/*
 * Shows a humidity as a percentage without decimals, or a dash when there is none.
 */
import { Component, computed, input } from '@angular/core';
import { formatPercent } from '../../base/format-number';

@Component({ selector: 'app-humidity', template: '{{ text() }}' })
export class HumidityComponent {
  readonly humidity = input<{ percentage: number } | null>();
  /**
   * Tests the object, not its number, so 0 percent is not a dash.
   */
  protected readonly text = computed(() => {
    const humidity = this.humidity();
    return humidity ? formatPercent(humidity.percentage, 0) : '–';
  });
}
