import { Directive, inject, OnDestroy, OnInit } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BodyClass } from '@modules/shared/directives/body-class';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { ComponentsInViewService } from '@modules/shared/services/page/components-in-view.service';
import { PageService } from '@modules/shared/services/page/page.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { exhaustMap, finalize } from 'rxjs';

const BALANCE_INTERVAL = 5000;

/** A page around the operator's own element, which runs the payment: it tells the rest of the app that it is open. */
@Directive()
@BodyClass(['payments', 'payments-new', 'payments-new-ts'])
export abstract class PaymentPage implements OnInit, OnDestroy {
  protected readonly page = inject(PageService);
  private readonly inView = inject(ComponentsInViewService);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly traits = inject(EnvironmentHelper).config.traits;

  constructor() {
    const authorization = inject(AuthorizationService);
    // The element tells nobody when it has moved the user's money: the balance does, also for who leaves right after it.
    authorization
      .intervalActionOnlyForLogged(BALANCE_INTERVAL)
      .pipe(
        // Each question makes the answer to the one before worthless: a slow one is waited for.
        exhaustMap(() => authorization.getBalance(true).catch(() => undefined)),
        finalize(() => authorization.intervalBalanceRequest()),
        takeUntilDestroyed(),
      )
      .subscribe();
  }

  ngOnInit(): void {
    // The element may lead to the page of a bank.
    this.redirectUrl.initRedirector();
    this.tellShown(true);
    if (this.traits.hasPaymentFrame) {
      this.inView.isPaymentsZvk$.next(true);
    }
  }

  ngOnDestroy(): void {
    this.inView.isPaymentsZvk$.next(false);
    this.tellShown(false);
  }

  protected abstract tellShown(isShown: boolean): void;
}
