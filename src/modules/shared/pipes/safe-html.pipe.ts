import { Pipe, PipeTransform, SecurityContext, inject } from '@angular/core';
import { DomSanitizer, SafeHtml } from '@angular/platform-browser';
import { cleanHtml } from '../helpers/clean-html';

/** The operator's markup without what could run; when told to sanitise, also without names, styles and frames. */
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value: string | null | undefined, sanitise = false): SafeHtml {
    return sanitise
      ? (this.sanitizer.sanitize(SecurityContext.HTML, value ?? '') ?? '')
      : this.sanitizer.bypassSecurityTrustHtml(cleanHtml(value));
  }
}
