import { DOCUMENT, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ClientService } from '@modules/core/api/client/client.service';

const BODY_ELEMENT_CLASS = 'sb-testing-account';

/** The page shows that one of the operator's own test accounts is signed in. */
@Injectable({ providedIn: 'root' })
export class TestingAccountService {
  constructor() {
    const { body } = inject(DOCUMENT);
    inject(ClientService)
      .client$.pipe(takeUntilDestroyed())
      .subscribe((client) => body.classList.toggle(BODY_ELEMENT_CLASS, !!client?.isTest));
  }
}
