import { Injectable } from '@angular/core';
import { Subject } from 'rxjs';
import { BetType } from '../enums/bet-type.enum';

/** Whether the betslip places its selections one by one, combined or as a system. */
@Injectable({ providedIn: 'root' })
export class TypeService {
  readonly activeTypeChanged = new Subject<BetType>();
}
