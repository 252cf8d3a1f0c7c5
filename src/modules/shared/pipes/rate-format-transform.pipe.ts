import { formatNumber } from '@angular/common';
import { Pipe, PipeTransform } from '@angular/core';
import { RateApi2 } from '../models/rate-api2';
import { RateFormat } from '../models/rate-format';

/** Odds as text in one format: decimal ones always with two decimals and a point, whatever the language. */
@Pipe({ name: 'rateFormatTransform' })
export class RateFormatTransformPipe implements PipeTransform {
  transform(rate: Pick<RateApi2, RateFormat> | null | undefined, type: RateFormat): string {
    if (type !== 'decimal') {
      return rate ? rate[type] : '0';
    }
    return formatNumber(rate?.decimal ?? 0, 'en-US', '1.2-2').replaceAll(',', '');
  }
}
