/*
 * Brings together an engine, an updater and a table for the live tab. The updater is started in
 * the constructor, and the grouped matches reach the table through one signal.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { provideMatchesEngine } from '@modules/matches-container/engine/provide-matches-engine';
import { LiveConferenceContainerUpdater } from '@modules/matches-container/live-conference/live-conference-container-updater';
import { OddsTableComponent } from './odds-table.component';
import { promotedFirst } from './promoted-first';

/** All matches in play, by sport. */
@Component({
  selector: 'tv-live',
  imports: [OddsTableComponent],
  template: '<odds-table [disciplines]="disciplines()" />',
  providers: [provideMatchesEngine(), LiveConferenceContainerUpdater],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TvLiveComponent {
  /**
   * promotedFirst() calls inject(), so it has to run while the component is being built.
   */
  protected readonly disciplines = toSignal(promotedFirst(), { initialValue: [] });

  constructor() {
    // The updater is provided by this component, so each new instance has to be started again.
    inject(LiveConferenceContainerUpdater).init();
  }
}
