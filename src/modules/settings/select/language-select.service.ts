/*
 * Gives the language select and its list one shared channel, apart from that of the states.
 */
import { Injectable } from '@angular/core';
import { EditProfileSelectService } from './edit-profile-select.service';

export interface LanguageOption {
  readonly id: string;
  readonly name: string;
}

@Injectable({ providedIn: 'root' })
export class LanguageSelectService extends EditProfileSelectService<LanguageOption> {}
