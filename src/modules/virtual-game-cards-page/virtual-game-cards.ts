import { Injectable } from '@angular/core';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { recordsFromJson, requireKeys } from '@modules/shared/models/records-from-json';

/** A card game as the editors list it. */
export interface VirtualGameCard {
  readonly name: string;
  readonly slugName: string;
  readonly walletId: number;
  readonly listCssClass: string;
  readonly iframeCssClass?: string;
}

/** The cards of the open section, which provides the `Loader`, too. */
@Injectable()
export class VirtualGameCards {
  /** Undefined until they have come. */
  readonly cards = injectContentFile((cms) => cms.getVirtualGameCards(), readCards);
}

function readCards(file: unknown): VirtualGameCard[] {
  return recordsFromJson(Array.isArray(file) ? (file as VirtualGameCard[]) : [], (card) => {
    requireKeys(card, 'name', 'slugName', 'walletId');
    return card;
  });
}
