/*
 * Connects a route's static page to the component that draws it. The streams of
 * StaticsConfigurableStandardViewUi become signals, which the template passes on as inputs. Until
 * there is a page only the load state is drawn, and it receives the same page signal, so both
 * follow one source. Loader and the view's Ui are provided here, which gives each instance of the
 * page its own pair.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { StaticsConfigurableStandardComponent } from '../statics-configurable-standard/statics-configurable-standard.component';
import { StaticsConfigurableStandardViewUi } from './statics-configurable-standard-view.ui';

/**
 * The page that the headless content service has under the key in the data of its route:
 *
 *     data: { staticsStandardKey: StaticsStandardKey.support, hideColumnsOnHeadless: true,
 *             staticsAdditionalBottomComponent: StaticsAdditionalComponentKind.supportContactForm }
 */
@Component({
  selector: 'statics-configurable-standard-view',
  imports: [LoadStateComponent, StaticsConfigurableStandardComponent],
  template: `
    @if (page(); as page) {
      <statics-configurable-standard
        [cmsStaticsConfigurableContents]="page.content"
        [headerBackgroundImageUrl]="page.headerBackgroundImageUrl"
        [isLoggedIn]="isLoggedIn()"
        [staticsAdditionalBottomComponent]="bottomComponent()"
        [staticsAdditionalTopComponent]="topComponent()"
        [staticsStandardKey]="key()"
      />
    }
    <load-state [content]="page()" />
  `,
  providers: [Loader, StaticsConfigurableStandardViewUi],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class StaticsConfigurableStandardViewComponent {
  /**
   * Must stay the first field, because the initializers below read its streams.
   */
  readonly ui = inject(StaticsConfigurableStandardViewUi);

  /**
   * Like the signals after it, this is undefined until its stream has given a value, and the
   * subscription ends with the component. Should the stream fail, reading the signal in the
   * template throws that error.
   */
  protected readonly page = toSignal(this.ui.cmsStaticsConfigurableStandard$);
  protected readonly key = toSignal(this.ui.staticsStandardKey$);
  protected readonly topComponent = toSignal(this.ui.staticsAdditionalTopComponent$);
  protected readonly bottomComponent = toSignal(this.ui.staticsAdditionalBottomComponent$);
  protected readonly isLoggedIn = toSignal(this.ui.isLoggedIn$);
}
