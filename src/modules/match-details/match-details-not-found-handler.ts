import { DestroyRef, inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DataStorage } from '@modules/matches-container/updaters/data-storage';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { filter } from 'rxjs';

/** Leads home from the page of a match that the operator doesn't know. */
@Injectable()
export class MatchDetailsNotFoundHandler {
  private readonly storage = inject(DataStorage);
  private readonly navigation = inject(NavigationService);
  private readonly destroyRef = inject(DestroyRef);

  init(): void {
    this.storage.matchesNotFound$
      .pipe(filter(Boolean), takeUntilDestroyed(this.destroyRef))
      .subscribe(() => void this.navigation.navigateToHomePage());
  }
}
