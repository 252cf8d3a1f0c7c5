/*
 * Loads the landing content and splits it into an introduction above and one step below. The
 * answer comes through the component's own Loader into a signal, and both the introduction blocks
 * and the shown step are derived from that signal. Choosing another step therefore changes just an
 * index and sends no request.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { CmsActionButtonComponent } from '@modules/cms-headless/components/cms-action-button/cms-action-button.component';
import { StaticsConfigurableStandardComponent } from '@modules/cms-headless/components/statics-configurable-standard/statics-configurable-standard.component';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';
import { CmsLandingsHowToPlay } from '@modules/shared/services/cms/statics/cms-landings';
import { CmsStaticsConfigurableContent } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { CmsStaticsConfigurableKind } from '@modules/shared/services/cms/statics/cms-statics-configurable-kind.enum';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';

/** How betting works, from the headless content service: an introduction, then one step at a time. */
@Component({
  selector: 'headless-landings-how-to-play',
  imports: [
    CmsActionButtonComponent,
    DecimalPipe,
    LoadStateComponent,
    StaticsConfigurableStandardComponent,
    StyleBackgroundImageDirective,
    ZvkIconComponent,
  ],
  templateUrl: './headless-landings-how-to-play.component.html',
  styleUrls: ['../shared/landing/landing.scss', './headless-landings-how-to-play.component.scss'],
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessLandingsHowToPlayComponent {
  private readonly repository = inject(CmsHeadlessStaticsRepository);

  /**
   * Undefined until the first answer arrives, so whatever is derived from it has to cope with a
   * missing landing.
   */
  protected readonly landing = toSignal(inject(Loader).follow(() => this.repository.getLandingsHowToPlay()));
  protected readonly isLoggedIn = toSignal(inject(UserQueries).isLoggedIn);
  protected readonly introduction = computed(() => introduce(this.landing()));
  protected readonly selectedSection = signal(0);
  /**
   * The index counts from 0, so 0 is the first step. Without a landing, or with an index past the
   * last entry (3 when there are three), the result is undefined.
   */
  protected readonly step = computed(() => this.landing()?.content[this.selectedSection()]);
}

/** What stands above the steps, as blocks of an information page. */
function introduce({ banner, article }: Partial<CmsLandingsHowToPlay> = {}): CmsStaticsConfigurableContent[] {
  // The order here is the order of the blocks. Before the answer the header is already complete,
  // while the banner and the article are undefined. A banner keeps its own fields and gets its
  // image a second time as backgroundImageUrl.
  return [
    { kind: CmsStaticsConfigurableKind.header, header: { title: 'How to play?', buttons: [] } },
    {
      kind: CmsStaticsConfigurableKind.promoBanner,
      promoBanner: banner && { ...banner, backgroundImageUrl: banner.image },
    },
    { kind: CmsStaticsConfigurableKind.article, article },
  ];
}
