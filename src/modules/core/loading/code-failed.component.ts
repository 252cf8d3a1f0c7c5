import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { LoadFailedComponent } from '@modules/shared/load-failed/load-failed.component';
import { NewReleaseService } from '@modules/shared/services/navigation/new-release.service';
import { firstValueFrom } from 'rxjs';
import { LateCode } from './late-code';

/** Stands in for a part of the page while its code can't be had, and offers another try. */
@Component({
  selector: 'code-failed',
  imports: [LoadFailedComponent],
  template: `
    @if (code().hasFailed()) {
      <load-failed [text]="text()" (retry)="retry()" />
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CodeFailedComponent {
  readonly code = input.required<LateCode>();
  readonly text = input('Não foi possível carregar os jogos.');

  private readonly newRelease = inject(NewReleaseService);

  /** What a server that answers doesn't have any more, a release has replaced: only a new start helps. */
  protected async retry(): Promise<void> {
    const canStart$ = this.newRelease.canStart();
    if (!(await this.code().retry()) && (await firstValueFrom(canStart$)) && !(await this.code().retry())) {
      this.newRelease.reload();
    }
  }
}
