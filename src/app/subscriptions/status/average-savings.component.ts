/*
 * Shows how much heating energy the home saves on average, rounded to whole percents: 12.6 reads
 * as 13%.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EMPTY, catchError } from 'rxjs';
import { AverageSavingsService } from './average-savings.service';

/** One sentence, or none while the figure is unknown. */
@Component({
  selector: 'app-average-savings',
  providers: [AverageSavingsService],
  template: `
    @if (percent() > 0) {
      <p class="settings-hint" i18n>
        On average your home saves <b>{{ percent().toFixed() }}%</b> of its heating energy with kivo&#8288;°.
      </p>
    }
  `,
  styles: ':host { display: contents; }',
})
export class AverageSavingsComponent {
  /**
   * A failed request ends the stream without a value. The signal then stays at 0 and the template
   * leaves the sentence out.
   */
  protected readonly percent = toSignal(
    inject(AverageSavingsService)
      .getAvgSavings()
      .pipe(catchError(() => EMPTY)),
    { initialValue: 0 },
  );
}
