import { Pipe, PipeTransform } from '@angular/core';
import { DateInput } from './date-time';
import { formattedDate } from './format-date';

/** Not pure, because the text also follows the home's time zone and the clock setting, which are signals. */
@Pipe({ name: 'formattedDate', pure: false })
export class FormattedDatePipe implements PipeTransform {
  transform(value: DateInput, format?: string): string {
    return formattedDate(value, format);
  }
}
