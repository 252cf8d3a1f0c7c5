import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { MatSnackBar } from '@angular/material/snack-bar';
import { filter } from 'rxjs';
import { EError } from './betslip-error.enum';
import { ErrorsService } from './errors.service';
import { TOO_MANY_SELECTIONS } from './too-many-selections';

const SNACKBAR_DURATION = 3000;

/** Tells of one pick too many also while the betslip is closed. */
@Component({
  selector: 'betslip-mobile-errors-snackbar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BetslipMobileErrorsSnackbarComponent {
  private readonly snackBar = inject(MatSnackBar);

  constructor() {
    inject(ErrorsService)
      .errorInvoked.pipe(
        filter(({ id }) => id === EError.MaximumSelectionsNumber),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.snackBar.open(TOO_MANY_SELECTIONS, undefined, { duration: SNACKBAR_DURATION }));
  }
}
