import { MyLimitPeriod } from '@modules/shared/enums/my-limit-period.enum';
import { MyLimitType } from '@modules/shared/enums/my-limit-type.enum';

/** Where each kind of limit has a line of its own. */
export const LIMIT_LABELS: Readonly<Record<string, string>> = {
  [MyLimitType.WAGER]: 'Aposta',
  [MyLimitType.LOST]: 'Perda',
  [MyLimitType.DEPOSIT]: 'Depósito',
  [MyLimitType.SINGLE_BET]: 'Aposta única',
  [MyLimitType.GAME_SESSION_TIME]: 'Sessão de jogo',
};

export const PERIOD_LABELS: Readonly<Record<MyLimitPeriod, string>> = {
  [MyLimitPeriod.DAY]: 'dia',
  [MyLimitPeriod.WEEK]: 'semana',
  [MyLimitPeriod.MONTH]: 'mês',
};

export const LIMITS_SAVED = 'Os novos limites foram salvos.';
