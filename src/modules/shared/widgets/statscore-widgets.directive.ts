import { booleanAttribute, Directive, ElementRef, inject, input, OnChanges, OnDestroy, output } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { MobileGuardService } from '@modules/core/device/mobile-guard.service';
import { filter, Observable, Subscription, switchMap } from 'rxjs';
import { Match } from '../models/match';
import { ScriptLoadResult, ScriptLoadService } from '../services/scripts/script-load.service';
import { statscoreErrorEvent, statscoreReadyEvent, StatscoreWidgetGroup } from './statscore-widgets';

/** Mounts a match's statistics widgets inside its element, and tells by window events how it went. */
@Directive({ selector: '[statscoreWidgets]' })
export class StatscoreWidgetsDirective implements OnChanges, OnDestroy {
  readonly match = input<Match>();
  /** Names this element's widgets in the window events. */
  readonly trackerId = input(0);
  /** On wide screens: the match alone, without its statistics beside it. */
  readonly simplifiedEmbed = input(false, { transform: booleanAttribute });
  readonly loadError = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly scripts = inject(ScriptLoadService);
  private readonly mobileGuard = inject(MobileGuardService);
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  private shownMatchId?: Match['id'];
  private loading?: Subscription;
  private groups: StatscoreWidgetGroup[] = [];

  private readonly onMount = () => window.dispatchEvent(new Event(statscoreReadyEvent(this.trackerId())));
  private readonly onError = () => {
    this.loadError.emit();
    window.dispatchEvent(new Event(statscoreErrorEvent(this.trackerId())));
  };

  /** The same match again, as after its kick-off, keeps its widgets. */
  ngOnChanges(): void {
    const match = this.match();
    if (match && match.id !== this.shownMatchId) {
      this.shownMatchId = match.id;
      this.removeWidgets();
      this.host.replaceChildren();
      this.loading = this.scripts
        .loadStatscoreEmbeder()
        .pipe(
          filter((result) => result === ScriptLoadResult.Completed),
          switchMap(whenProviderIsReady),
        )
        .subscribe((error) => this.setUpWidgets(error));
    }
  }

  ngOnDestroy(): void {
    this.removeWidgets();
  }

  private setUpWidgets(error: unknown): void {
    if (error) {
      this.onError();
    }
    const { match, stats } = this.chooseConfigurations();
    if (stats) {
      this.mountWidget(this.appendEntry(), match);
      this.mountWidget(this.appendEntry(), stats);
    } else {
      this.mountWidget(this.host, match);
    }
  }

  private chooseConfigurations(): { readonly match: string; readonly stats?: string } {
    const { mobileApp, liveConfigId, preConfigId, liveGroupedConfigId } = this.environment.statscoreWidgetsConfig;
    const isLive = this.match()?.isLive;
    if (this.mobileGuard.isMobileApp) {
      return { match: isLive ? mobileApp.liveConfigId : mobileApp.preConfigId };
    }
    if (!isLive) {
      return { match: preConfigId };
    }
    if (this.mobileGuard.isMobile) {
      return { match: liveConfigId };
    }
    return this.simplifiedEmbed() ? { match: liveGroupedConfigId.match } : liveGroupedConfigId;
  }

  private appendEntry(): HTMLElement {
    const entry = this.host.ownerDocument.createElement('div');
    entry.className = 'statscore-widget__entry';
    this.host.append(entry);
    return entry;
  }

  private mountWidget(element: HTMLElement, configurationId: string): void {
    const { isLive, livescoreproId, scoreframeId } = this.match() ?? {};
    const input = { eventId: (isLive ? livescoreproId : scoreframeId) || 0, language: this.config.locale };
    const options = {
      loader: { enabled: true },
      ...(this.mobileGuard.isMobileApp && {
        mobileAppToken: this.environment.statscoreWidgetsConfig.mobileApp.appToken,
      }),
    };
    const group = new window.STATSCOREWidgets!.WidgetGroup(element, configurationId, input, options);
    group.on('error', this.onError);
    group.on('mount', this.onMount);
    this.groups.push(group);
  }

  private removeWidgets(): void {
    this.loading?.unsubscribe();
    for (const group of this.groups) {
      group.off('error', this.onError);
      group.off('mount', this.onMount);
      group.destroy();
    }
    this.groups = [];
  }
}

/** Emits once the provider can mount widgets: an error, or nothing. */
function whenProviderIsReady(): Observable<unknown> {
  return new Observable((subscriber) => window.STATSCOREWidgets?.onLoad((error) => subscriber.next(error)));
}
