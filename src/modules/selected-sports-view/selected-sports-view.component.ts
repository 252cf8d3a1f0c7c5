import { ChangeDetectionStrategy, Component, effect, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { SelectedSportsViewContainerComponent } from '@modules/matches-container/selected-sports-view/selected-sports-view-container.component';
import { filter, map } from 'rxjs';

/** The page of several leagues, which its address names. Without any it leads back to all sports. */
@Component({
  selector: 'selected-sports-view',
  imports: [SelectedSportsViewContainerComponent],
  template: `<selected-sports-view-container [selectedLeaguesIds]="leaguesIds()" />`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SelectedSportsViewComponent {
  private readonly router = inject(Router);

  protected readonly leaguesIds = toSignal(
    inject(ActivatedRoute).queryParamMap.pipe(
      // A dialog that opens over the page may take the query out of the address.
      filter((_params, index) => index === 0 || !this.isDialogOpening()),
      map((params) => readLeaguesIds(params.get('leagues') ?? '')),
    ),
  );

  constructor() {
    effect(() => {
      if (this.leaguesIds()?.length === 0) {
        void this.router.navigate(['/br/pre-jogos'], { queryParamsHandling: 'preserve', replaceUrl: true });
      }
    });
  }

  private isDialogOpening(): boolean {
    return !!this.router.currentNavigation()?.finalUrl?.root.children['modal'];
  }
}

function readLeaguesIds(text: string): readonly number[] {
  return text
    .split(',')
    .map(Number)
    .filter((id) => id > 0);
}
