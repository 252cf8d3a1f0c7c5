/*
 * Prepares one content block of a promotion for the template. Kinds that information pages share
 * are translated through `commonKinds` and repacked for the standard component; the others give an
 * empty list there and are left to the template's own branches. A banner's end is worked out apart
 * from this, as text.
 */
import { ChangeDetectionStrategy, Component, computed, input } from '@angular/core';
import { StaticsConfigurableStandardComponent } from '@modules/cms-headless/components/statics-configurable-standard/statics-configurable-standard.component';
import { StyleBackgroundImageDirective } from '@modules/shared/directives/style-background-image.directive';
import { formatDate } from '@modules/shared/helpers/date';
import { operatorNow } from '@modules/shared/helpers/operator-time';
import { SafeHtmlPipe } from '@modules/shared/pipes/safe-html.pipe';
import { CmsStaticsConfigurableContent } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { CmsStaticsConfigurableKind } from '@modules/shared/services/cms/statics/cms-statics-configurable-kind.enum';
import { CmsStaticsPromotionContent } from '@modules/shared/services/cms/statics/cms-statics-promotion-content';
import { CmsStaticsPromotionContentKind } from '@modules/shared/services/cms/statics/cms-statics-promotion-content-kind.enum';
import { PromotionButtonComponent } from './promotion-button.component';

/** The kinds of blocks that information pages have, too. */
const commonKinds: Readonly<Partial<Record<CmsStaticsPromotionContentKind, CmsStaticsConfigurableKind>>> = {
  [CmsStaticsPromotionContentKind.plainHtml]: CmsStaticsConfigurableKind.plainHtml,
  [CmsStaticsPromotionContentKind.article]: CmsStaticsConfigurableKind.article,
  [CmsStaticsPromotionContentKind.collapsedBoxInfo]: CmsStaticsConfigurableKind.collapsedBoxInfo,
  [CmsStaticsPromotionContentKind.video]: CmsStaticsConfigurableKind.video,
};

/** One block of a promotion's page. */
@Component({
  selector: 'promotion-block',
  imports: [
    PromotionButtonComponent,
    SafeHtmlPipe,
    StaticsConfigurableStandardComponent,
    StyleBackgroundImageDirective,
  ],
  templateUrl: './promotion-block.component.html',
  styleUrls: ['../shared/landing/landing.scss', '../promotions/promotion-card.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PromotionBlockComponent {
  readonly content = input.required<CmsStaticsPromotionContent>();

  /**
   * Templates see only members of the class, so the enum has to be one.
   */
  protected readonly CmsStaticsPromotionContentKind = CmsStaticsPromotionContentKind;
  /**
   * Holds one block or none. A `video` block gives one entry with the other enum's `video` and the
   * same `videoUrl`; a kind that `commonKinds` lacks gives an empty list. A new shared kind
   * therefore needs its entry in that table.
   */
  protected readonly commonBlocks = computed((): CmsStaticsConfigurableContent[] => {
    const { kind, alternativeMode, plainHtml, videoUrl, article, collapsedBox } = this.content();
    const commonKind = commonKinds[kind];
    return commonKind ? [{ kind: commonKind, alternativeMode, plainHtml, videoUrl, article, collapsedBox }] : [];
  });
  /** A banner without an end has the time at which it was read. */
  protected readonly end = computed(() => {
    // Blocks without a mini banner have no end, and the result is then the empty string.
    const endAt = this.content().promoBannerMini?.endAt;
    // The end must lie strictly ahead of the operator's time: one that is equal or past gives no
    // text. This also keeps the reading time of a banner without an end from being shown as its
    // deadline.
    return endAt && endAt.getTime() > operatorNow() ? `Até ${formatDate(endAt, "d 'de' MMMM, HH:mm")}` : '';
  });
}
