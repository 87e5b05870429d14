/*
 * Makes `productName` usable in templates; being pure, it reruns only for a changed serial number.
 */
import { Pipe, PipeTransform } from '@angular/core';
import { productName } from './product-name';

@Pipe({ name: 'productName' })
export class ProductNamePipe implements PipeTransform {
  transform(serialNumber: string): string {
    return productName(serialNumber);
  }
}
