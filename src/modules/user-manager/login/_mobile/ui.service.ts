/*
 * Holds the title, error and CSS class that panels set for the dialog's frame, and offers them as
 * streams. Title and error are stored as keys and looked up through the translations service, so
 * neither stream emits before the texts have been published. Calling init puts all three back to
 * empty.
 */
import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, map, switchMap } from 'rxjs';
import { TranslationItemLabels } from './translation-item-labels.enum';
import { TranslationsService } from './translations.service';

interface ErrorEntry {
  readonly content: string;
  readonly shouldBeTranslated: boolean;
}

const NO_ERROR: ErrorEntry = { content: TranslationItemLabels.EMPTY, shouldBeTranslated: true };

/** What the panels of the phone's sign-in dialog change in the frame around them. */
@Injectable()
export class UiService {
  private readonly translations = inject(TranslationsService);
  private readonly titleLabel$ = new BehaviorSubject<string>(TranslationItemLabels.EMPTY);
  private readonly error$ = new BehaviorSubject(NO_ERROR);

  /**
   * A new label drops the lookup of the former one, so texts that arrive late can't bring back an
   * old title.
   */
  readonly modalTitle$ = this.titleLabel$.pipe(switchMap((label) => this.translations.getTranslation(label)));
  /**
   * Content that is shown as it stands goes through the lookup too, and so also waits for the
   * texts; the text found is then ignored.
   */
  readonly errorContent$ = this.error$.pipe(
    switchMap(({ content, shouldBeTranslated }) =>
      this.translations.getTranslation(content).pipe(map((text) => (shouldBeTranslated ? text : content))),
    ),
  );
  readonly modalCSSClass$ = new BehaviorSubject('');

  init(): void {
    this.setModalTitle(TranslationItemLabels.EMPTY);
    this.setError(TranslationItemLabels.EMPTY);
    this.setModalCSSClass('');
  }

  setModalTitle(label: TranslationItemLabels): void {
    this.titleLabel$.next(label);
  }

  setModalCSSClass(cssClass: string): void {
    this.modalCSSClass$.next(cssClass);
  }

  /** The key of a text, or with `shouldBeTranslated` off the server's own words. */
  setError(content: string, shouldBeTranslated = true): void {
    this.error$.next({ content, shouldBeTranslated });
  }
}
