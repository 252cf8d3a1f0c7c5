/*
 * Lists the sections of the kit page, each as a title and a function that fetches its component.
 * The page goes through the list and hands each function to a `kit-pieces`, which calls it once on
 * init and creates the component it gets. To add a section, add an entry here at the place where
 * it should appear.
 */
import { Type } from '@angular/core';

export interface KitSection {
  /**
   * Heading, accessible label and tracking key of the section on the page, so no two sections
   * should share one.
   */
  readonly title: string;
  /**
   * Resolves to the component class itself, not to the module around it, hence the `then` in each
   * entry.
   */
  readonly load: () => Promise<Type<unknown>>;
}

/** The groups of the kit page, in its order. Each is one component in `sections`. */
export const kitSections: readonly KitSection[] = [
  {
    title: 'Janelas',
    // The import stands inside the function, so the section's code is fetched only when the
    // function is called. The path is a literal, which lets the bundler find the file and split it
    // off.
    load: () => import('./sections/dialogs-section.component').then((m) => m.DialogsSectionComponent),
  },
  { title: 'Listas', load: () => import('./sections/lists-section.component').then((m) => m.ListsSectionComponent) },
  { title: 'Odds', load: () => import('./sections/odds-section.component').then((m) => m.OddsSectionComponent) },
  {
    title: 'Filtros',
    load: () => import('./sections/filters-section.component').then((m) => m.FiltersSectionComponent),
  },
  {
    title: 'Cabeçalhos de listas',
    load: () => import('./sections/list-headings-section.component').then((m) => m.ListHeadingsSectionComponent),
  },
  {
    title: 'Jogos',
    load: () => import('./sections/match-rows-section.component').then((m) => m.MatchRowsSectionComponent),
  },
  {
    title: 'Campos',
    load: () => import('./sections/controls-section.component').then((m) => m.ControlsSectionComponent),
  },
  {
    title: 'Formulários',
    load: () => import('./sections/forms-section.component').then((m) => m.FormsSectionComponent),
  },
  {
    title: 'Avisos',
    load: () => import('./sections/notices-section.component').then((m) => m.NoticesSectionComponent),
  },
  { title: 'Páginas', load: () => import('./sections/pages-section.component').then((m) => m.PagesSectionComponent) },
  {
    title: 'Parceiros',
    load: () => import('./sections/widgets-section.component').then((m) => m.WidgetsSectionComponent),
  },
  {
    title: 'Idiomas',
    load: () => import('./sections/languages-section.component').then((m) => m.LanguagesSectionComponent),
  },
  { title: 'Menus', load: () => import('./sections/menus-section.component').then((m) => m.MenusSectionComponent) },
  {
    title: 'Promoções',
    load: () => import('./sections/promotions-section.component').then((m) => m.PromotionsSectionComponent),
  },
  {
    title: 'Cupons',
    load: () => import('./sections/coupons-section.component').then((m) => m.CouponsSectionComponent),
  },
  { title: 'Links', load: () => import('./sections/links-section.component').then((m) => m.LinksSectionComponent) },
];
