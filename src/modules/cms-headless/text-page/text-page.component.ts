import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { TextEntry } from './text-entry';

/**
 * A page to read: its heading, the editors' texts, and in their place that they load, failed or are missing. The screen
 * provides the `Loader`.
 *
 *     <text-page heading="sobre nós" [entries]="entries()" />
 */
@Component({
  selector: 'text-page',
  imports: [HtmlPipe, LoadStateComponent],
  template: `
    @if (heading(); as text) {
      <h2 class="page-title">{{ text }}</h2>
    }
    @for (entry of entries(); track entry) {
      <section class="sb-text normal" translate="yes">
        @if (entry.title; as title) {
          <h2>{{ title }}</h2>
        }
        @if (keepsStyles()) {
          <div [innerHTML]="entry.content | html"></div>
        } @else {
          <div [innerHTML]="entry.content"></div>
        }
      </section>
    }
    <load-state emptyText="Não há descrição" [content]="entries()" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TextPageComponent {
  readonly heading = input('');
  /** Unset until they have come. */
  readonly entries = input<readonly TextEntry[]>();
  /** Whether the texts keep their styles, ids and frames. */
  readonly keepsStyles = input(false);
}
