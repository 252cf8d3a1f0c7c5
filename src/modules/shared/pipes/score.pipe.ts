import { Pipe, PipeTransform } from '@angular/core';
import { EParticipant } from '../enums/e-participant.enum';
import { ScoreValue } from '../models/stats';

interface Score {
  readonly home?: ScoreValue | null;
  readonly away?: ScoreValue | null;
}

/** One side's score as a number; nothing when it is none, such as "-". */
@Pipe({ name: 'score' })
export class ScorePipe implements PipeTransform {
  transform(score: Score | null | undefined, side: EParticipant): number | undefined {
    const value = String((side === EParticipant.Home ? score?.home : score?.away) ?? '').trim();
    return value === '' || isNaN(Number(value)) ? undefined : Number(value);
  }
}
