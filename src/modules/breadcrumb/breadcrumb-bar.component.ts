/*
 * Shows the path to the current page and lets the user follow its entries. The page comes from a
 * `BreadcrumbData` source once the match offer is enabled; `items` turns its entries into names
 * and icons, and `itemsOfBar` narrows them for the bar. Two effects act outside the template: one
 * sets a class on the document's body, the other scrolls the list to its end after rendering.
 * Names also depend on translation components in this component's own view, so they are computed
 * again once those are there.
 */
import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  computed,
  DOCUMENT,
  effect,
  ElementRef,
  inject,
  input,
  viewChild,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { FavouritesMenuButtonComponent } from '@modules/favourites/favourites-menu-button.component';
import { MatchVizuTypeFilterComponent } from '@modules/match-vizu-type-filter/match-vizu-type-filter.component';
import { PromotionsService } from '@modules/promotions/promotions.service';
import { RuntimeSettingsService } from '@modules/shared/runtime-settings/runtime-settings.service';
import { TranslationItemComponent, translationOf } from '@modules/shared/translation/translation-item.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { Store } from '@ngrx/store';
import { selectHasBreadcrumbBar } from '@store/router.selector';
import { Breadcrumb } from '@store/router/router-state';
import { filter, startWith, switchMap, take } from 'rxjs';
import { BreadcrumbData } from './breadcrumb-data';
import { BreadcrumbDataApi1 } from './breadcrumb-data-api1';
import { BreadcrumbDataApi2 } from './breadcrumb-data-api2';
import { getBreadcrumbCssClasses, getBreadcrumbZvkIconName } from './breadcrumb-icons';
import { BreadcrumbNavigator, isFromEsport } from './breadcrumb-navigator';
import { BreadcrumbPage } from './breadcrumb-page';

/**
 * On these pages the body class stays off even though the path has entries.
 */
const SUB_PAGES_WITHOUT_BODY_CLASS = ['mapping-settings', 'daily-reports', 'mobile-app'];

/** The way to the page, and back. */
@Component({
  selector: 'breadcrumb-bar',
  imports: [
    FavouritesMenuButtonComponent,
    MatchVizuTypeFilterComponent,
    RouterLink,
    TranslationItemComponent,
    ZvkIconComponent,
  ],
  templateUrl: './breadcrumb-bar.component.html',
  styleUrl: './breadcrumb-bar.component.scss',
  providers: [
    BreadcrumbNavigator,
    {
      provide: BreadcrumbData,
      // The factory runs in an injection context, which the `inject` calls in the fields of both
      // classes need. As the navigator is provided beside it, the bar and its navigator share one
      // instance per component.
      useFactory: () =>
        inject(EnvironmentHelper).environment.api2Enabled ? new BreadcrumbDataApi2() : new BreadcrumbDataApi1(),
    },
  ],
  host: { '(window:resize)': 'showEndOfPath()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class BreadcrumbBarComponent {
  /** The path alone, as it stands in a dialog. */
  readonly modalBreadcrumb = input(false);

  protected readonly navigator = inject(BreadcrumbNavigator);
  private readonly environment = inject(EnvironmentHelper).environment;
  /**
   * Bears on class names alone: in the web app the second entry of a settings page, if it is the
   * last, gets `img-icon-balance`.
   */
  private readonly isWebApp = inject(EnvironmentHelper).config.app === 'web';
  private readonly bodyClasses = inject(DOCUMENT).body.classList;
  private readonly data = inject(BreadcrumbData);
  private readonly translations = viewChildren(TranslationItemComponent);
  private readonly list = viewChild<ElementRef<HTMLElement>>('list');

  protected readonly promotionSubPage = toSignal(inject(PromotionsService).promotionSubPage$);
  /** Undefined while the visitor may not see the offer, null until the first page is known. */
  protected readonly page = toSignal(
    inject(RuntimeSettingsService)
      .isMatchOfferEnabled()
      .pipe(
        filter(Boolean),
        take(1),
        switchMap(() => this.data.getPage().pipe(startWith(null))),
      ),
  );
  private readonly hasBar = inject(Store).selectSignal(selectHasBreadcrumbBar);
  /** The bar comes and goes with the page, though what it says is known a moment later. */
  protected readonly isShown = computed(() => this.page() !== undefined && this.hasBar());
  /**
   * Both undefined and null give an empty list. Positions are counted here, before `itemsOfBar`
   * filters, because icons are chosen by the place in the whole path.
   */
  protected readonly items = computed(() => {
    const page = this.page();
    return page ? page.breadcrumbData.map((entry, position) => this.describe(page, entry, position)) : [];
  });
  /** The conference view has a switch of its own. */
  protected readonly itemsOfBar = computed(() =>
    this.items().filter(({ entry }) => entry.label !== 'Visualização de Conferência'),
  );

  constructor() {
    effect(() => this.handleBodyClass());
    // Reading `itemsOfBar` makes the effect run again when the entries change. It must run after
    // rendering, since the offsets are measured on the elements of the new entries.
    afterRenderEffect(() => {
      this.itemsOfBar();
      this.showEndOfPath();
    });
  }

  /** The page's own name stands last: of a path that is too long the first entries are left out of sight, each whole. */
  protected showEndOfPath(): void {
    // The list may be missing or empty, for instance when the window is resized before a page is
    // known; then nothing is scrolled.
    const list = this.list()?.nativeElement;
    const entries = Array.from(list?.querySelectorAll<HTMLElement>('.breadcrumb__item') ?? []);
    const last = entries.at(-1);
    if (!list || !last) {
      return;
    }
    const end = last.offsetLeft + last.offsetWidth;
    // Scrolling may stop only where an entry's first child begins, so each `.breadcrumb__item`
    // needs a child element.
    const starts = entries.map((entry) => (entry.firstElementChild as HTMLElement).offsetLeft);
    // Takes the earliest entry from which everything up to the end fits. With starts 0, 80 and
    // 160, an end at 300 and a width of 200, the lengths are 300, 220 and 140, so it starts at 160
    // and the rest is 60. If even the last entry is too wide, its own start is taken and the rest
    // is 0.
    const start = starts.find((start) => end - start <= list.clientWidth) ?? starts.at(-1) ?? 0;
    // So much room after the end lets the list scroll up to there.
    list.style.setProperty('--rest', `${Math.max(0, list.clientWidth - (end - start))}px`);
    // Has to follow the setting of `--rest`, because a browser limits `scrollLeft` to the room
    // there is at that moment.
    list.scrollLeft = start;
  }

  private describe(page: BreadcrumbPage, entry: Breadcrumb, position: number) {
    const isEsport = position === 0 && (page.subPage === 'esport' || isFromEsport(page));
    // A promotion is named by its slug.
    const label = page.subPage === 'promotions' ? entry.label.replaceAll('-', ' ') : entry.label;
    // The first name that isn't empty wins: the e-sport translation, then the looked-up name, then
    // the label from the address.
    return {
      entry,
      name: (isEsport && translationOf(this.translations(), 'esport')) || entry.unsanitizedLabel || label,
      icon: getBreadcrumbZvkIconName(page, position),
      cssClasses: getBreadcrumbCssClasses(page, position, this.isWebApp),
    };
  }

  private handleBodyClass(): void {
    // While the page is undefined or null the defaults apply, so the class is taken off rather
    // than left from before.
    const { breadcrumbData = [], subPage = '' } = this.page() ?? {};
    if (this.environment.breadcrumbCssInBody) {
      const isActive = breadcrumbData.length > 0 && !SUB_PAGES_WITHOUT_BODY_CLASS.includes(subPage);
      // The second argument sets the class to that state; without it each run would flip the
      // class.
      this.bodyClasses.toggle('breadcrumbs-active', isActive);
    }
  }
}
