/*
 * Brings together an engine, the updater for the coming hours and a table. Matches loaded by the
 * updater come back grouped by sport and go to the table through one signal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { SoonPreDisciplines } from '@modules/top-five/soon/soon-pre-disciplines';
import { OddsTableComponent } from './odds-table.component';
import { promotedFirst } from './promoted-first';
import { TvPreUpdater } from './tv-pre-updater';

/** The matches of the next hours, by sport. */
@Component({
  selector: 'tv-pre',
  imports: [OddsTableComponent],
  template: '<odds-table [disciplines]="disciplines()" />',
  providers: [provideMatchesEngine(), SoonPreDisciplines, TvPreUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvPreComponent {
  protected readonly disciplines = toSignal(promotedFirst(), { initialValue: [] });

  constructor() {
    // Injecting the updater builds it, and its window of hours counts from that moment.
    inject(TvPreUpdater).init();
  }
}
