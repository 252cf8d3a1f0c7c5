/*
 * Picks the text of one match out of the editors' entries and draws it as HTML under the match.
 * The subscription starts in ngOnInit, and the match id is read at the moment a file arrives.
 */
import { ChangeDetectionStrategy, Component, DestroyRef, inject, input, OnInit, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { readSeoExtras, SeoExtraEntry } from '@modules/seo/seo-extra-entry';
import { catchToEmpty } from '@modules/shared/helpers/stream-operators';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { map } from 'rxjs';

/** What the editors have written for search engines about a match. */
@Component({
  selector: 'seo-match-extra',
  template: `
    @if (seoExtra(); as seoExtra) {
      <section class="sb-extra sb-extra-match sb-text sb-text--small" [innerHTML]="seoExtra.content"></section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeoMatchExtraComponent implements OnInit {
  /** The first one counts: the text stays when the page goes on to another match. */
  readonly matchId = input<number | string>();

  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly cms = inject(CmsService);
  private readonly destroyRef = inject(DestroyRef);

  protected readonly seoExtra = signal<SeoExtraEntry | undefined>(undefined);

  ngOnInit(): void {
    // With this setting the stream isn't even subscribed to, and the signal stays undefined.
    if (this.environment.cmsHeadlessApiEnabled) {
      return;
    }
    // ngOnInit is no injection context, so takeUntilDestroyed needs the DestroyRef handed over. An
    // entry without a matchId has to be ruled out first: its undefined would equal an input that
    // isn't set. The comparison is strict, so an entry with the text '5' isn't found for the
    // number 5.
    this.cms.seoExtra$
      .pipe(catchToEmpty(), map(readSeoExtras), takeUntilDestroyed(this.destroyRef))
      .subscribe((extras) => this.seoExtra.set(extras.find(({ matchId }) => !!matchId && matchId === this.matchId())));
  }
}
