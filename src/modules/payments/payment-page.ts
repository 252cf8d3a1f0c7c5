import { Directive, inject, OnDestroy, OnInit } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { BodyClass } from '@modules/shared/directives/body-class';
import { RedirectUrlService } from '@modules/shared/services/helpers/redirect-url.service';
import { ComponentsInViewService } from '@modules/shared/services/page/components-in-view.service';
import { PageService } from '@modules/shared/services/page/page.service';

/** A page around the operator's own element, which runs the payment: it tells the rest of the app that it is open. */
@Directive()
@BodyClass(['payments', 'payments-new', 'payments-new-ts'])
export abstract class PaymentPage implements OnInit, OnDestroy {
  protected readonly page = inject(PageService);
  private readonly inView = inject(ComponentsInViewService);
  private readonly redirectUrl = inject(RedirectUrlService);
  private readonly traits = inject(EnvironmentHelper).config.traits;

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
