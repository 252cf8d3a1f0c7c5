/*
 * Loads the component of one section and renders it as a sibling after its own empty element.
 */
import { ChangeDetectionStrategy, Component, inject, input, OnInit, ViewContainerRef } from '@angular/core';
import type { KitSection } from './kit-sections';

/** Puts the pieces of a section behind itself. */
@Component({ selector: 'kit-pieces', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class KitPiecesComponent implements OnInit {
  readonly load = input.required<KitSection['load']>();

  private readonly place = inject(ViewContainerRef);

  async ngOnInit(): Promise<void> {
    // The first call reads the input, which has no value before `ngOnInit`; the second starts the
    // loading.
    this.place.createComponent(await this.load()());
  }
}
