import { inject, Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { map } from 'rxjs';

/** The last part of the page's address: it names the editors' page that an outside element shows. */
export function injectSlugName(): Signal<string | undefined> {
  return toSignal(inject(ActivatedRoute).params.pipe(map((params) => params['slugName'] as string | undefined)));
}
