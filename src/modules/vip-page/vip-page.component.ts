import { ChangeDetectionStrategy, Component } from '@angular/core';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import { VipClub } from './vip-club';
import { VipClubComponent } from './vip-club.component';

/** Presents the club for the operator's best players. */
@BodyClass(['vip-body'])
@Component({
  selector: 'vip-page',
  imports: [LoadStateComponent, VipClubComponent],
  template: `
    @for (club of description(); track $index) {
      <vip-club [club]="club" />
    }
    <load-state emptyText="Não há descrição" [content]="description()" />
  `,
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class VipPageComponent {
  protected readonly description = injectContentFile(
    (cms) => cms.getVipPageContent(),
    (file): VipClub[] => entriesOf(file, isObject),
  );
}
