/*
 * Gives the template the text subject and the answers of one MatchesSearchboxDataSelectors. What
 * is sent through search$ comes back as matches, links and scores, or as a failure or a notice
 * that nothing was found. The selectors are provided by the component itself, so each box has its
 * own text and answers.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { MatchesSearchboxDataSelectors } from '@modules/matches-container/search/matches-searchbox-data-selectors';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { UrlTreePipe } from '@modules/shared/pipes/url-tree.pipe';

/** A small search for live matches, whose answer is a list of links with scores. */
@Component({
  selector: 'matches-searchbox-live',
  imports: [LoadFailedComponent, RouterLink, UrlTreePipe],
  templateUrl: './matches-searchbox-live.component.html',
  styleUrl: './matches-searchbox-live.component.scss',
  providers: [MatchesSearchboxDataSelectors],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MatchesSearchboxLiveComponent {
  private readonly dataSelectors = inject(MatchesSearchboxDataSelectors);

  protected readonly search$ = this.dataSelectors.search$;
  /**
   * The signals from here on are undefined until their stream first emits, and their subscriptions
   * end with the component.
   */
  protected readonly hasFailed = toSignal(this.dataSelectors.failed$);
  protected readonly notFoundError = toSignal(this.dataSelectors.notFoundError$);
  protected readonly matches = toSignal(this.dataSelectors.matchesLive$);
  protected readonly matchesLinks = toSignal(this.dataSelectors.getMatchesLinks());
  protected readonly matchesStatistics = toSignal(this.dataSelectors.getMatchesStatistics());
}
