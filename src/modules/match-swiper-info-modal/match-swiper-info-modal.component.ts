import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'match-swiper-info-modal',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchSwiperInfoModalComponent {}
