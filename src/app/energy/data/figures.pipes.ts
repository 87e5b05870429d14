import { Pipe, PipeTransform, inject } from '@angular/core';
import { Digits } from '../../base/format-number';
import { CurrencyService } from './currency.service';
import { formatCurrency, formatUnitLabel } from './figures';

/** An amount in euros or pounds. Not pure, because the text follows the home's country, which is a signal. */
@Pipe({ name: 'currency', pure: false })
export class CurrencyPipe implements PipeTransform {
  private readonly currency = inject(CurrencyService).currency;

  transform(amount: number, digits?: Digits): string {
    return formatCurrency(amount, this.currency(), digits);
  }
}

@Pipe({ name: 'formatUnitLabel' })
export class FormatUnitLabelPipe implements PipeTransform {
  readonly transform = formatUnitLabel;
}
