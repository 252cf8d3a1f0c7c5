import { Pipe, PipeTransform, inject } from '@angular/core';
import { DomSanitizer, SafeResourceUrl } from '@angular/platform-browser';
import { isAppPath, isWebAddress } from '../helpers/address';

/** Lets a frame or a player load the address: http(s) or the app's own. Any other leaves it empty. */
@Pipe({ name: 'safeUrl' })
export class SafeUrlPipe implements PipeTransform {
  private readonly sanitizer = inject(DomSanitizer);

  transform(value: string | null | undefined): SafeResourceUrl {
    const address = value && (isWebAddress(value) || isAppPath(value)) ? value : '';
    return this.sanitizer.bypassSecurityTrustResourceUrl(address);
  }
}
