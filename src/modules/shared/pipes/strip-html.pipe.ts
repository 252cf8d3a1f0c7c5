import { Pipe, PipeTransform } from '@angular/core';

/** A text without its tags. A tag that is broken over two lines stays. */
@Pipe({ name: 'stripHtml' })
export class StripHtmlPipe implements PipeTransform {
  transform(value: string | null | undefined): string {
    return (value ?? '').replace(/<.*?>/g, '');
  }
}
