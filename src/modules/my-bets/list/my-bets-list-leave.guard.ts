import { inject, Injectable } from '@angular/core';
import { CanDeactivate } from '@angular/router';
import { MyBetsService } from '@modules/core/api/my-bets/my-bets.service';

/** Refuses nobody: it tells the list's service that no page is open any more. */
@Injectable({ providedIn: 'root' })
export class MyBetsListLeaveGuard implements CanDeactivate<unknown> {
  private readonly myBets = inject(MyBetsService);

  canDeactivate(): boolean {
    this.myBets.leavePage();
    return true;
  }
}
