/*
 * Gathers the label and name of each translation item in its template and passes them on as one
 * record. Readers of the translations service get nothing until a record arrives, so this panel
 * has to be drawn before they can show a text.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, inject, viewChildren } from '@angular/core';
import { TranslationItemComponent } from '@modules/shared/translation/translation-item.component';
import { TranslationItemLabels } from './translation-item-labels.enum';
import { TranslationsService } from './translations.service';

/** Declares the texts which the dialog's services show. Draws nothing. */
@Component({
  selector: 'translations-panel',
  imports: [TranslationItemComponent],
  templateUrl: './translations-panel.component.html',
  host: { hidden: '' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TranslationsPanelComponent implements AfterViewInit {
  protected readonly labels = TranslationItemLabels;
  private readonly service = inject(TranslationsService);
  private readonly items = viewChildren(TranslationItemComponent);

  ngAfterViewInit(): void {
    const entries = this.items().map((item) => [item.label(), item.name()] as const);
    // Of two items with the same label the later one wins. This runs once, so a name that changes
    // afterwards isn't passed on.
    this.service.translations$.next(Object.fromEntries(entries));
  }
}
