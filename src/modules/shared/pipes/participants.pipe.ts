import { Pipe, PipeTransform } from '@angular/core';
import { Participants } from '../models/participants';

/** Who plays: "Grêmio - Santos", or one name alone. */
@Pipe({ name: 'participants' })
export class ParticipantsPipe implements PipeTransform {
  transform(participants: Participants | null | undefined): string {
    const { home = '', away = '' } = participants ?? {};
    return away ? `${home} - ${away}` : home;
  }
}
