/*
 * Lists the user's details as names with values, in a fixed order. The details and the country
 * arrive separately, each as a signal, and facts is worked out again when either changes. Before
 * the details are there the list is built from an empty object, so its values are missing rather
 * than its rows.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { Registrations } from '@environments/registrations.enum';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { AccountDetails } from '@modules/user-manager/models/account-details';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';

/**
 * Any other letter, or none, gives undefined as the value.
 */
const GENDERS: Readonly<Record<string, string>> = { f: 'Feminino', m: 'Masculino' };

/** What the operator knows of the user. */
@Component({
  selector: 'profile',
  imports: [LoadStateComponent],
  providers: [Loader],
  templateUrl: './profile.component.html',
  styleUrl: './profile.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfileComponent {
  private readonly authorization = inject(AuthorizationService);
  /** One way to register doesn't ask for it. */
  private readonly hideGender =
    inject(EnvironmentHelper).config.customEnvironment?.registrationType === Registrations.Short;
  /**
   * Undefined until it is known, so the row for the state, meant for CA alone, is hidden at first.
   */
  private readonly country = toSignal(this.authorization.getUserCountry());

  /**
   * Loader stands in this component's own providers, so its state isn't shared with other pages.
   */
  protected readonly user = toSignal(inject(Loader).follow(() => this.authorization.getDetails()));
  /**
   * The default makes a row without isShown count as shown; only an explicit false takes it out.
   */
  protected readonly facts = computed(() => this.describe(this.user() ?? {}).filter(({ isShown = true }) => isShown));

  private describe(user: AccountDetails) {
    return [
      { name: 'Nome', value: user.first_name },
      { name: 'Sobrenome', value: user.last_name },
      { name: 'Gênero', value: GENDERS[user.gender ?? ''], isShown: !this.hideGender },
      { name: 'Data de Nascimento', value: user.birth_date },
      { name: 'Endereço', value: `${user.address_1 ?? ''} ${user.address_2 ?? ''}` },
      { name: 'Cidade', value: user.city },
      { name: 'Estado', value: user.state, isShown: this.country() === 'CA' },
      { name: 'CEP', value: user.postal_code },
      { name: 'País', value: user.country },
      { name: 'E-mail', value: user.email },
      { name: 'Telefone', value: user.telephone },
      { name: 'Moeda', value: user.currency },
    ];
  }
}
