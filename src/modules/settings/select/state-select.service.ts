/*
 * Keeps requests and answers about states on their own channel.
 */
import { Injectable } from '@angular/core';
import { EditProfileSelectService } from './edit-profile-select.service';

@Injectable({ providedIn: 'root' })
export class StateSelectService extends EditProfileSelectService {}
