import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'match-offer-for-logged-banner',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchOfferForLoggedBannerComponent {}
