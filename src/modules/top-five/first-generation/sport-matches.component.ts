import {
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  Injector,
  input,
  linkedSignal,
  OnInit,
  runInInjectionContext,
  signal,
  viewChild,
} from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { DisciplinesTabsComponent } from '@modules/matches-container/widgets/disciplines-tabs/disciplines-tabs.component';
import { MatchesListComponent } from '@modules/matches-list/matches-list.component';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { announceToSplash } from '@modules/splash-loader/announce-to-splash';
import { SplashWidget } from '@modules/splash-loader/splash-loader.service';

const SOON_HOURS = 4;

/** No group of a list is called so. */
const NO_GROUP = '';

/** A list of the home page in the first generation of the offer. It shows one sport at a time, chosen by tabs. */
@Component({
  selector: 'sport-matches',
  imports: [DisciplinesTabsComponent, MatchesListComponent],
  templateUrl: './sport-matches.component.html',
  host: { class: 'has-disciplines-aside' },
  styles: ':host { display: block; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SportMatchesComponent implements OnInit {
  /** Live matches, those that start soon, or the next ones of the promoted leagues. */
  readonly kind = input.required<SplashWidget & ('TopFiveLive' | 'SoonPre' | 'TopFive')>();
  /** Nothing is drawn before the list is shown for the first time. */
  readonly isShown = input(true);

  private readonly injector = inject(Injector);
  private readonly list = viewChild(MatchesListComponent);

  protected readonly liveLimit = inject(EnvironmentHelper).environment.topLiveEventsLimit;
  private readonly chosenLabel = signal<string | undefined>(undefined);
  protected readonly sports = computed(() => this.list()?.groups());
  /** The chosen one, while it has matches. */
  protected readonly activeSport = computed(() => {
    const sports = this.sports() ?? [];
    return sports.find(({ label }) => label === this.chosenLabel()) ?? sports[0];
  });
  private readonly hasBeenShown = linkedSignal<boolean, boolean>({
    source: this.isShown,
    computation: (isShown, previous) => isShown || !!previous?.value,
  });
  protected readonly shownGroups = computed(() => [(this.hasBeenShown() && this.activeSport()?.label) || NO_GROUP]);

  ngOnInit(): void {
    runInInjectionContext(this.injector, () => announceToSplash(this.kind(), () => this.list()?.isSettled()));
  }

  protected choose({ label }: { readonly label: string }): void {
    this.chosenLabel.set(label);
  }

  /** Anew for each request. */
  protected readonly soon = (): string => new Date(operatorNow() + 3_600_000 * SOON_HOURS).toISOString();
}
