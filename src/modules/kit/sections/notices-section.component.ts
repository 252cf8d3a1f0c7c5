/*
 * Opens a question, an error and a short notice from three buttons. The first two go through the
 * shared dialog service, the last through the snackbar. The question carries a callback, and the
 * count below the buttons rises each time that callback runs.
 */
import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { CommonModalService } from '@modules/shared/common-modal/common-modal.service';
import { SnackContentEnum } from '@modules/shared/snackbar/snack-content.enum';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';

@Component({
  selector: 'notices-section',
  template: `
    <button type="button" class="btn btn--quiet" (click)="ask()">Pergunta</button>
    <button type="button" class="btn btn--quiet" (click)="report()">Erro</button>
    <button type="button" class="btn btn--quiet" (click)="notify()">Aviso curto</button>
    <p>Perguntas aceitas: {{ accepted() }}</p>
  `,
  styles: ':host { display: flex; flex-wrap: wrap; align-items: center; gap: var(--kv-s2); }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class NoticesSectionComponent {
  private readonly dialogs = inject(CommonModalService);
  private readonly snackbar = inject(SnackbarService);
  /**
   * A plain number is enough because the template does not read it. It rises before the text is
   * built, so the first notice says 'Tentativa 1' and the next 'Tentativa 2'.
   */
  private notices = 0;

  protected readonly accepted = signal(0);

  protected ask(): void {
    this.dialogs.confirm({
      message: 'Todas as apostas serão removidas do bilhete.',
      callback: () => this.accepted.update((count) => count + 1),
    });
  }

  protected report(): void {
    this.dialogs.error({ message: 'Não foi possível carregar os seus dados.' });
  }

  protected notify(): void {
    this.snackbar.show({
      content: SnackContentEnum.CONNECTION_PROBLEM,
      notTranslatedContent: `Tentativa ${++this.notices}`,
    });
  }
}
