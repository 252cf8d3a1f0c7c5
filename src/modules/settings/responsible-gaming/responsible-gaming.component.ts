/*
 * Loads the player's limits and the breaks on offer, each on its own, and hands the limits to the
 * form that suits their kind. The child forms fetch and hold their own data; this page only tells
 * them when to load. A break takes three steps: choose picks a period, askToBlock opens the
 * dialog, and confirmBlock sends the period's key. Success ends the session and leads home, while
 * a failure leaves the player here with a message.
 */
import {
  AfterViewInit,
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { FormControl, FormGroup, Validators } from '@angular/forms';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { BlockPeriod, TimeBlocksType } from '@modules/responsible-gaming-tools/limits-answers';
import { ActiveAndFutureLimitsComponent } from '@modules/responsible-gaming-tools/plain-limits/active-and-future-limits.component';
import { RadiosLimitsFormComponent } from '@modules/responsible-gaming-tools/plain-limits/radios-limits-form.component';
import { ResponsibleGamingToolsService } from '@modules/responsible-gaming-tools/responsible-gaming-tools.service';
import { TableLimitsFormComponent } from '@modules/responsible-gaming-tools/table-limits-form/table-limits-form.component';
import { FormSending } from '@modules/shared/forms/form-sending';
import { LoadProgress } from '@modules/shared/load-failed/load-progress';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { SnackbarService } from '@modules/shared/snackbar/snackbar.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { AccountBreakService } from '@modules/user-manager/services/account-break.service';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { BreakTextsComponent } from './break-texts.component';
import { LimitsTextsComponent } from './limits-texts.component';

/** A kind of break with its periods, of which one is chosen. */
interface TimeBlock {
  readonly type: TimeBlocksType;
  readonly options: readonly BlockPeriod[];
  /**
   * Holds a single control, under the type as its name; chosen and choose look it up by that name.
   */
  readonly form: FormGroup<Record<string, FormControl<BlockPeriod['key'] | null>>>;
}

const NOT_BLOCKED = 'Não foi possível bloquear sua conta. Tente novamente.';

/** Here players set their limits, and shut their account for a time: that ends the session. */
@Component({
  selector: 'responsible-gaming',
  imports: [
    ActiveAndFutureLimitsComponent,
    BreakTextsComponent,
    LimitsTextsComponent,
    LoadStateComponent,
    ModalComponent,
    RadiosLimitsFormComponent,
    TableLimitsFormComponent,
    ZvkIconComponent,
  ],
  templateUrl: './responsible-gaming.component.html',
  styleUrl: './responsible-gaming.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ResponsibleGamingComponent implements AfterViewInit {
  private readonly tools = inject(ResponsibleGamingToolsService);
  private readonly authorization = inject(AuthorizationService);
  private readonly breaks = inject(AccountBreakService);
  private readonly navigation = inject(NavigationService);
  private readonly snackbar = inject(SnackbarService);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * The required queries throw before the view exists, so whatever reads them has to wait for
   * ngAfterViewInit.
   */
  private readonly tableLimitsForm = viewChild.required(TableLimitsFormComponent);
  private readonly radiosLimitsForm = viewChild.required(RadiosLimitsFormComponent);
  protected readonly activeAndFutureLimits = viewChild.required(ActiveAndFutureLimitsComponent);
  protected readonly feedbackModal = viewChild.required(ModalComponent);

  /**
   * Kept apart from blocks, so that limits and breaks each have their own state of loading.
   */
  protected readonly limits = new LoadProgress();
  /**
   * Never set back to false, so a later reload doesn't count as having no limits.
   */
  protected readonly hasLimits = signal(false);
  protected readonly blocks = new LoadProgress();
  protected readonly isUserFromUk = signal(false);
  /**
   * Undefined until the answer is there; an empty list means that no break is on offer.
   */
  protected readonly timeBlocksFormData = signal<readonly TimeBlock[] | undefined>(undefined);
  /** What the dialog asks about. */
  protected readonly confirmation = signal<TimeBlock | undefined>(undefined);
  protected readonly sending = new FormSending();

  protected readonly selfExclusion = TimeBlocksType.selfExclusion;
  protected readonly headings = {
    [TimeBlocksType.shortBreak]: 'Pausa curta',
    [TimeBlocksType.selfExclusion]: 'Autoexclusão',
  };
  protected readonly ukRegister = inject(EnvironmentHelper).environment.responsibleGaming.ukRegister;

  constructor() {
    // The change was made in a dialog while this page was open, so what the player has typed here
    // is kept.
    this.tools.changedInDialog$.pipe(takeUntilDestroyed()).subscribe(() => this.loadLimits(true));
  }

  /**
   * Not done in the constructor, because an answer makes loadLimits reach for the child forms.
   */
  ngAfterViewInit(): void {
    this.loadLimits();
    this.loadTimeBlocks();
  }

  /** The forms stay until the operator's limits are there. */
  protected loadLimits(keepsTyped = false): void {
    this.limits
      .follow(this.tools.getParallelLimits())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe((isParallel) => {
        this.hasLimits.set(true);
        // Parallel limits belong in the table form. Otherwise the radios are filled, and the list
        // of active and future limits is loaded beside them.
        if (isParallel) {
          this.tableLimitsForm().reload(keepsTyped);
        } else {
          this.radiosLimitsForm().initRadiosLimits(keepsTyped);
          this.activeAndFutureLimits().loadLimitsData();
        }
      });
  }

  protected loadTimeBlocks(): void {
    this.blocks
      .follow(this.tools.getTimeBlock())
      .pipe(takeUntilDestroyed(this.destroyRef))
      .subscribe(({ is_uk: isUk, block_periods: periods = {} }) => {
        this.isUserFromUk.set(!!isUk);
        const types = [TimeBlocksType.shortBreak, TimeBlocksType.selfExclusion];
        // A kind without periods gives undefined, which becomes an empty array and so vanishes in
        // flatMap. If only the short break has periods, the result is one block, not two.
        this.timeBlocksFormData.set(types.flatMap((type) => timeBlock(type, periods[type]) ?? []));
      });
  }

  protected chosen({ type, form }: TimeBlock): BlockPeriod['key'] | null | undefined {
    return form.controls[type]?.value;
  }

  /** One is always chosen: its box can't be emptied. */
  protected choose({ type, form }: TimeBlock, { key }: BlockPeriod, box: HTMLInputElement): void {
    form.controls[type]?.setValue(key);
    // A click on the chosen box unticks it in the browser, while setting the same key again leaves
    // the form's value as it was. So the tick is put back by hand.
    box.checked = true;
  }

  /**
   * Keeps the block for confirmBlock, which gets no argument from the dialog.
   */
  protected askToBlock(block: TimeBlock): void {
    if (this.chosen(block)) {
      this.confirmation.set(block);
      this.feedbackModal().show();
    }
  }

  protected confirmBlock(): void {
    const block = this.confirmation();
    const key = block && this.chosen(block);
    void this.feedbackModal().close();
    // Without a block or a chosen period the dialog just closes and nothing is sent.
    if (!key) {
      return;
    }
    // The loads end with the page, but this chain has no takeUntilDestroyed: the account may be
    // shut even if the player has moved on, and the logout has to follow.
    this.sending
      .send(block.form, () => this.tools.setTimeBlock(key))
      .pipe(this.breaks.tellOutcome())
      .subscribe({
        next: () => {
          // Logs out first, so that the home page is opened without the old session.
          this.authorization.logoutWithoutHttp();
          void this.navigation.navigateToHome();
        },
        error: () => this.snackbar.show({ notTranslatedContent: NOT_BLOCKED }),
      });
  }
}

/**
 * A missing list becomes an empty one, and an empty one has no first period, so the result is
 * undefined. Otherwise the first period is chosen from the start: with periods a and b, the
 * control begins with the key of a.
 */
function timeBlock(type: TimeBlocksType, options: readonly BlockPeriod[] = []): TimeBlock | undefined {
  const [first] = options;
  return first && { type, options, form: new FormGroup({ [type]: new FormControl(first.key, Validators.required) }) };
}
