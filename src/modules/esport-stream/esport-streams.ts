import { Signal } from '@angular/core';
import { EsportStreamEntry } from './esport-stream-entry';

/** The streams of a screen, whichever generation of the offer they come from. */
export abstract class EsportStreams {
  /** One list, which stays: a stream must not move while somebody watches it. Nothing until it is known. */
  abstract readonly streams: Signal<readonly EsportStreamEntry[] | undefined>;
}
