import { Injectable } from '@angular/core';
import { BehaviorSubject, filter, map, Observable } from 'rxjs';

export type Translations = Readonly<Record<string, string>>;

/** The dialog's texts by their keys. */
@Injectable()
export class TranslationsService {
  /** Unset until the panel that declares the texts has been drawn. */
  readonly translations$ = new BehaviorSubject<Translations | undefined>(undefined);

  getTranslation(key: string): Observable<string> {
    return this.translations$.pipe(
      filter((translations) => translations !== undefined),
      map((translations) => translations[key] ?? ''),
    );
  }
}
