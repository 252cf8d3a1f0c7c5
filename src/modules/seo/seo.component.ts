/*
 * Renders translated texts and hands them to SeoService, once, as pairs of label and name. The
 * service looks them up by label when it writes titles and descriptions.
 */
import { AfterViewInit, ChangeDetectionStrategy, Component, inject, viewChildren } from '@angular/core';
import { TranslationItemComponent } from '@modules/shared/translation/translation-item.component';
import { SeoService } from './seo.service';

/** Carries the texts for the page's head. */
@Component({
  selector: 'seo',
  imports: [TranslationItemComponent],
  templateUrl: './seo.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SeoComponent implements AfterViewInit {
  private readonly service = inject(SeoService);
  private readonly translations = viewChildren(TranslationItemComponent);

  ngAfterViewInit(): void {
    // The list of children is filled only after the template has been created, so an earlier hook
    // would pass on nothing. Plain values are handed over, so later changes of an item don't reach
    // the service.
    this.service.transmitTranslations(this.translations().map(({ label, name }) => ({ label: label(), name: name() })));
  }
}
