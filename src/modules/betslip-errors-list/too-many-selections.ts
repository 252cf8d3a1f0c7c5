export const TOO_MANY_SELECTIONS = 'O limite de apostas para este tipo de bilhete foi atingido';
