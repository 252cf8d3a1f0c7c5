import { Type } from '@angular/core';

interface KitSection {
  readonly title: string;
  readonly load: () => Promise<Type<unknown>>;
}

/** The groups of the kit page, in its order. Each is one component in `sections`. */
export const kitSections: readonly KitSection[] = [
  {
    title: 'Janelas',
    load: () => import('./sections/dialogs-section.component').then((m) => m.DialogsSectionComponent),
  },
  { title: 'Listas', load: () => import('./sections/lists-section.component').then((m) => m.ListsSectionComponent) },
  { title: 'Odds', load: () => import('./sections/odds-section.component').then((m) => m.OddsSectionComponent) },
  {
    title: 'Filtros',
    load: () => import('./sections/filters-section.component').then((m) => m.FiltersSectionComponent),
  },
  {
    title: 'Campos',
    load: () => import('./sections/controls-section.component').then((m) => m.ControlsSectionComponent),
  },
];
