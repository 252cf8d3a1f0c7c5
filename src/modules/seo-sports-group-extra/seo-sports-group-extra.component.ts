/*
 * Draws the editors' text for the league whose id stands last in the address. Two streams meet in
 * findSeoExtra, the entries and the league id, so the text changes with either of them and waits
 * until both have come.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { readSeoExtras, SeoExtraEntry } from '@modules/seo/seo-extra-entry';
import { catchToEmpty, filterDefined } from '@modules/shared/helpers/stream-operators';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { Store } from '@ngrx/store';
import { selectUrlParts } from '@store/router.selector';
import { combineLatest, EMPTY, map, Observable } from 'rxjs';

/** What the editors have written for search engines about the league of the page. */
@Component({
  selector: 'seo-sports-group-extra',
  template: `
    @if (seoExtra(); as seoExtra) {
      <section class="sb-extra sb-text sb-text--small" [innerHTML]="seoExtra.content"></section>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeoSportsGroupExtraComponent {
  private readonly store = inject(Store);
  private readonly cms = inject(CmsService);

  /**
   * This initialiser calls findSeoExtra at once, so store and cms have to be declared above it.
   * EMPTY leaves the signal undefined, without a subscription to the entries.
   */
  protected readonly seoExtra = toSignal(
    inject(EnvironmentHelper).environment.cmsHeadlessApiEnabled ? EMPTY : this.findSeoExtra(),
  );

  private findSeoExtra(): Observable<SeoExtraEntry | undefined> {
    // An address without a number is filtered out, so the league before it stays in force and its
    // text remains on the page.
    const leagueId$ = this.store.select(selectUrlParts).pipe(map(getLastSportsGroupId), filterDefined());
    const extras$ = this.cms.seoExtra$.pipe(catchToEmpty(), map(readSeoExtras));
    return combineLatest([extras$, leagueId$]).pipe(
      map(([extras, id]) => extras.find(({ leagueId }) => leagueId === id)),
    );
  }
}

/** The ids of an address run from the sport down to the league. */
function getLastSportsGroupId(urlParts: readonly string[]): number | undefined {
  // The parts "br", "pre-jogos", "1", "20", "300" give NaN, NaN, 1, 20, 300, and so 300. parseInt
  // also takes a number from the start of a longer part: "2024-final" gives 2024.
  return urlParts.map((part) => parseInt(part, 10)).findLast((id) => !Number.isNaN(id));
}
