/*
 * Takes the blocks and their surroundings as inputs and keeps one state of its own: which entries
 * a reader has opened. isOpen and setOpen are the two ways to that state, and both build the same
 * key from the places of block and entry. As the state is a signal, a change to it redraws the
 * view in spite of the OnPush strategy.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { BodyClass } from '@modules/shared/directives/body-class';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { SafeUrlPipe } from '@modules/shared/pipes/safe-url.pipe';
import { QuestionEntryComponent } from '@modules/shared/question-entry/question-entry.component';
import { ZvkRouterLinkDirective } from '@modules/shared/routing/zvk-router-link.directive';
import { CmsStaticsConfigurableContent } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { CmsStaticsConfigurableKind } from '@modules/shared/services/cms/statics/cms-statics-configurable-kind.enum';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { CmsActionButtonComponent } from '../cms-action-button/cms-action-button.component';
import { CmsSupportContactFormComponent } from '../cms-support-contact-form/cms-support-contact-form.component';
import { StaticsConfigurableTermsNavigatorComponent } from '../statics-configurable-terms-navigator/statics-configurable-terms-navigator.component';
import { StaticsAdditionalComponentKind } from './statics-additional-component-kind.enum';
import { StaticsArticleComponent } from './statics-article.component';

/**
 * Draws a page that editors have put together, block by block. What stands between the tags comes before the block
 * with the number `ngContentAtIndex`.
 */
@BodyClass(['subpages-header'])
@Component({
  selector: 'statics-configurable-standard',
  imports: [
    CmsActionButtonComponent,
    CmsSupportContactFormComponent,
    QuestionEntryComponent,
    SafeHtmlPipe,
    SafeUrlPipe,
    StaticsArticleComponent,
    StaticsConfigurableTermsNavigatorComponent,
    StyleBackgroundImageDirective,
    ZvkIconComponent,
    ZvkRouterLinkDirective,
  ],
  templateUrl: './statics-configurable-standard.component.html',
  styleUrl: './statics-configurable-standard.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableStandardComponent {
  /**
   * An empty list by default, so the template can go through the blocks before content has come.
   */
  readonly cmsStaticsConfigurableContents = input<readonly CmsStaticsConfigurableContent[]>([]);
  readonly staticsStandardKey = input<string>();
  readonly headerBackgroundImageUrl = input<string>();
  readonly staticsAdditionalTopComponent = input<StaticsAdditionalComponentKind>();
  readonly staticsAdditionalBottomComponent = input<StaticsAdditionalComponentKind>();
  /**
   * Counted in blocks; undefined when the parent names no place.
   */
  readonly ngContentAtIndex = input<number>();
  /** Unset until it is known. */
  readonly isLoggedIn = input<boolean | undefined>(false);

  /**
   * A template reaches only members of its component, so the enums it compares with have to be
   * fields here.
   */
  protected readonly CmsStaticsConfigurableKind = CmsStaticsConfigurableKind;
  protected readonly StaticsAdditionalComponentKind = StaticsAdditionalComponentKind;

  /** By the places of block and entry, so that a text which comes anew stays open. */
  private readonly collapsedBoxShowMore = signal<Readonly<Record<string, boolean>>>({});

  /**
   * An entry that was never touched has no key and counts as closed. Entry 0 of block 2 is kept
   * under "0-2".
   */
  protected isOpen(block: number, entry: number): boolean {
    // The hyphen keeps pairs apart: entry 1 of block 12 is "1-12" and entry 11 of block 2 is
    // "11-2", while without it both would be "112".
    return this.collapsedBoxShowMore()[`${entry}-${block}`] ?? false;
  }

  protected setOpen(block: number, entry: number, isOpen: boolean): void {
    // Makes a new object instead of changing the old one, because a signal that is given the same
    // reference tells nobody. The entry comes first in the key, as in isOpen; if the two differed,
    // no box would open.
    this.collapsedBoxShowMore.update((states) => ({ ...states, [`${entry}-${block}`]: isOpen }));
  }
}
