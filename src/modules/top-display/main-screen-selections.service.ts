import { inject, Injectable } from '@angular/core';
import { BetslipSelectionsApi2Service } from '@modules/betslip/services/picks/betslip-selections-api2.service';
import { BetslipService } from '@modules/betslip/services/betslip.service';
import { map, Observable } from 'rxjs';

/** The second screen has no betslip of its own: its odds are marked where the main screen's betslip holds them. */
@Injectable()
export class MainScreenSelectionsService extends BetslipSelectionsApi2Service {
  private readonly told$ = inject(BetslipService).changeSelection.pipe(map((ids) => Object.keys(ids ?? {})));

  override getActiveSelections(): Observable<readonly string[]> {
    return this.told$;
  }
}
