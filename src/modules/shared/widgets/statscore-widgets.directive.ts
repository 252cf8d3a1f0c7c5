import {
  booleanAttribute,
  Directive,
  DOCUMENT,
  ElementRef,
  inject,
  Injector,
  input,
  OnChanges,
  OnDestroy,
  output,
} from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { filter, Observable, Subscription, switchMap } from 'rxjs';
import { MobileGuardService } from '../device/mobile-guard.service';
import { Match } from '../models/match';
import { ScriptLoadResult, ScriptLoadService } from '../services/scripts/script-load.service';
import { openOwnWindow } from './own-window';
import { statscoreErrorEvent, statscoreReadyEvent, StatscoreWidgetGroup, StatscoreWidgets } from './statscore-widgets';

/** Mounts a match's statistics widgets inside its element, and tells by window events how it went. */
@Directive({ selector: '[statscoreWidgets]' })
export class StatscoreWidgetsDirective implements OnChanges, OnDestroy {
  readonly match = input<Match>();
  /** Names this element's widgets in the window events. */
  readonly trackerId = input(0);
  /** On wide screens: the match alone, without its statistics beside it. */
  readonly simplifiedEmbed = input(false, { transform: booleanAttribute });
  /** For a page that shows one match after another for weeks: each takes along all that the provider has left. */
  readonly hasOwnWindow = input(false, { transform: booleanAttribute });
  readonly loadError = output();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly scripts = inject(ScriptLoadService);
  private readonly injector = inject(Injector);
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
      const room = this.hasOwnWindow() ? openOwnWindow(this.host) : this.host;
      this.loading = this.scriptsFor(room.ownerDocument)
        .loadStatscoreEmbeder()
        .pipe(
          filter((result) => result === ScriptLoadResult.Completed),
          switchMap(() => whenProviderIsReady(widgetsOf(room))),
        )
        .subscribe((error) => this.setUpWidgets(room, error));
    }
  }

  ngOnDestroy(): void {
    this.removeWidgets();
  }

  private scriptsFor(document: Document): ScriptLoadService {
    if (document === this.host.ownerDocument) {
      return this.scripts;
    }
    const providers = [
      { provide: DOCUMENT, useValue: document },
      { provide: ScriptLoadService, deps: [] },
    ];
    return Injector.create({ providers, parent: this.injector }).get(ScriptLoadService);
  }

  private setUpWidgets(room: HTMLElement, error: unknown): void {
    if (error) {
      this.onError();
    }
    const { match, stats } = this.chooseConfigurations();
    if (stats) {
      this.mountWidget(appendEntry(room), match);
      this.mountWidget(appendEntry(room), stats);
    } else {
      this.mountWidget(room, match);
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

  private mountWidget(element: HTMLElement, configurationId: string): void {
    const { isLive, livescoreproId, scoreframeId } = this.match() ?? {};
    const input = { eventId: (isLive ? livescoreproId : scoreframeId) || 0, language: this.config.locale };
    const options = {
      loader: { enabled: true },
      ...(this.mobileGuard.isMobileApp && {
        mobileAppToken: this.environment.statscoreWidgetsConfig.mobileApp.appToken,
      }),
    };
    const group = new (widgetsOf(element)!.WidgetGroup)(element, configurationId, input, options);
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
function whenProviderIsReady(widgets: StatscoreWidgets | undefined): Observable<unknown> {
  return new Observable((subscriber) => widgets?.onLoad((error) => subscriber.next(error)));
}

function widgetsOf({ ownerDocument }: HTMLElement): StatscoreWidgets | undefined {
  return ownerDocument.defaultView?.STATSCOREWidgets;
}

function appendEntry(room: HTMLElement): HTMLElement {
  const entry = room.ownerDocument.createElement('div');
  entry.className = 'statscore-widget__entry';
  room.append(entry);
  return entry;
}
