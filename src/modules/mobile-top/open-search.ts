import { inject } from '@angular/core';
import { Router } from '@angular/router';
import { SearchMatchesService } from '@modules/search-matches/search-matches.service';

/** What opens the match search: the signal shows it, and the query, there when the navigation ends, keeps it open. */
export function injectOpenSearch(): () => void {
  const router = inject(Router);
  const { searchMatchesVisible$ } = inject(SearchMatchesService);
  return () => {
    void router.navigate([], { queryParams: { searchMatchesModal: true }, queryParamsHandling: 'merge' });
    searchMatchesVisible$.next(true);
  };
}
