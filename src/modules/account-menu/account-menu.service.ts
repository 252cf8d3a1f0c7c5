import { Injectable } from '@angular/core';

/** Each account page has a menu of its own; all of them stand where the user has moved the last one. */
@Injectable({ providedIn: 'root' })
export class AccountMenuService {
  menuLastScrollLeft = 0;
}
