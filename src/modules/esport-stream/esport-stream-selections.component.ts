import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Params } from '@angular/router';
import { LateCode } from '@modules/core/loading/late-code';
import { EsportStreamEntry } from './esport-stream-entry';
import { EsportStreamMarketSelectionsV2Component } from './esport-stream-market-selections-v2.component';
import { EsportStreamPrimaryMarketSelectionsComponent } from './esport-stream-primary-market-selections.component';

const selectionsCode = new LateCode(() => import('./esport-stream-primary-market-selections.component'));

/** Who plays in a stream, how it stands, and the odds. Of a match that is over the names stay. */
@Component({
  selector: 'esport-stream-selections',
  imports: [EsportStreamMarketSelectionsV2Component, EsportStreamPrimaryMarketSelectionsComponent],
  template: `
    @if (stream().matchApi2; as match) {
      <esport-stream-market-selections-v2 [match]="match" [viewerLink]="viewerLink()" [queryParams]="queryParams()" />
    }
    @if (stream().match; as match) {
      @defer (when selectionsCode.load()) {
        <esport-stream-primary-market-selections
          [match]="match"
          [viewerLink]="viewerLink()"
          [queryParams]="queryParams()"
        />
      }
    }
  `,
  styleUrl: './esport-stream-selections.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EsportStreamSelectionsComponent {
  protected readonly selectionsCode = selectionsCode;

  readonly stream = input.required<EsportStreamEntry>();
  /** Leads to the stream itself, in place of the page that shows another one. */
  readonly viewerLink = input<string>();
  /** The match page belongs to the e-sport section then. */
  readonly queryParams = input<Params>({ fromEsport: 'true' });
}
