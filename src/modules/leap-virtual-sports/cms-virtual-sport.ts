import { recordsFromJson, requireKeys } from '@modules/shared/models/records-from-json';

/** A game as the editors list it. */
export interface CmsVirtualSport {
  readonly id: string;
  /** May hold markup. */
  readonly name: string;
  /** The game's address in the app is this, "/--/" and the `walletId`. */
  readonly url: string;
  readonly walletId: number;
  readonly provider: string;
  /** Of its line in the list, and of the page's body while it is open. */
  readonly cssClass?: string;
  /** In pixels; phones give each game the whole window. */
  readonly height?: number;
  /** On a terminal one half of the game plays on the second screen. */
  readonly doubleScreen?: boolean;
}

export function readVirtualSports(file: unknown): CmsVirtualSport[] {
  return recordsFromJson(Array.isArray(file) ? (file as CmsVirtualSport[]) : [], (sport) => {
    requireKeys(sport, 'id', 'name', 'url', 'walletId');
    return { ...sport, provider: String(sport.provider ?? '') };
  });
}

export function addressOfSport({ url, walletId }: CmsVirtualSport): string {
  return `${url}/--/${walletId}`;
}
