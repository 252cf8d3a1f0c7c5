import { Injectable } from '@angular/core';
import { EditProfileSelectService } from './edit-profile-select.service';

export interface StateOption {
  readonly value: string;
  readonly display: string;
}

@Injectable({ providedIn: 'root' })
export class StateSelectService extends EditProfileSelectService<StateOption> {}
