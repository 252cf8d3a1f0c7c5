import { Injectable } from '@angular/core';
import { BehaviorSubject } from 'rxjs';

@Injectable()
export class FormService {
  /** True while the request of the password form runs. */
  readonly wait$ = new BehaviorSubject(false);
}
