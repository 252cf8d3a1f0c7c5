import { HashTables } from '@modules/shared/helpers/hash-tables';

/** The code of a bet as it stands on a ticket, where nobody can read the bet's own one. */
export function encodeTicket(uuid: string): string {
  const code = uuid.replace(/./gs, (character) => HashTables.printed[HashTables.plain.indexOf(character)] ?? character);
  return `POS:${code}`;
}
