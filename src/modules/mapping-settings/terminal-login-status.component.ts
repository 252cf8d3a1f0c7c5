import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { isFilled } from '@modules/shared/helpers/value-tests';
import { GetInfoStatus } from '@modules/shared/models/user-info';
import { UserQueries } from '@modules/shared/user/user-queries';
import { filter, map, merge } from 'rxjs';

interface LoginState {
  readonly text: string;
  /** As the style sheets know it. */
  readonly class: string;
  readonly error?: string;
}

/** Whether somebody is signed in on this device. The latest answer counts, or the latest failure. */
@Component({
  selector: 'terminal-login-status',
  template: `
    @if (state(); as state) {
      <dl class="facts">
        <div class="facts__entry">
          <dt>Status do login</dt>
          <dd>
            <span class="state-word" [class]="state.class">{{ state.text }}</span>
          </dd>
        </div>
        @if (state.error) {
          <div class="facts__entry">
            <dt>Erro</dt>
            <dd>{{ state.error }}</dd>
          </div>
        }
      </dl>
    }
  `,
  styles: 'dd { white-space: normal; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TerminalLoginStatusComponent {
  private readonly user = inject(UserQueries);
  private readonly latest = toSignal(
    merge(
      this.user.infoResponseSubject$.pipe(map((info) => ({ info, error: undefined }))),
      this.user.infoErrorResponseSubject$.pipe(
        filter(isFilled),
        map((error) => ({ info: null, error })),
      ),
    ),
  );

  protected readonly state = computed((): LoginState | undefined => {
    const { info, error } = this.latest() ?? {};
    if (error) {
      return { text: 'Não logado', class: 'red error', error: Object(error)['detail'] };
    }
    return (
      (info &&
        (info.status === GetInfoStatus.logged
          ? { text: 'Logado', class: 'green success' }
          : { text: 'Não logado', class: 'orange yellow' })) ||
      undefined
    );
  });
}
