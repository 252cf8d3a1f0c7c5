import { ChangeDetectionStrategy, Component, DOCUMENT, inject } from '@angular/core';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { FailedNavigationService } from '@modules/shared/services/navigation/failed-navigation.service';

/** Covers the app when not even the home page could load. A new start is all that helps: on request, or back online. */
@Component({
  selector: 'home-failed',
  imports: [LoadFailedComponent],
  template: `
    @if (isHomeFailed()) {
      <load-failed text="Não foi possível carregar a página." (retry)="reload()" />
    }
  `,
  styleUrl: './home-failed.component.scss',
  host: { '(window:online)': 'isHomeFailed() && reload()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HomeFailedComponent {
  private readonly document = inject(DOCUMENT);
  protected readonly isHomeFailed = inject(FailedNavigationService).isHomeFailed;

  protected reload(): void {
    this.document.location.reload();
  }
}
