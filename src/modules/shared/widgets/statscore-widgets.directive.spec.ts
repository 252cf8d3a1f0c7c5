import { Component, signal } from '@angular/core';
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { MobileGuardService } from '../device/mobile-guard.service';
import { Match } from '../models/match';
import { ScriptLoadResult, ScriptLoadService } from '../services/scripts/script-load.service';
import { StatscoreWidgetsDirective } from './statscore-widgets.directive';

@Component({
  imports: [StatscoreWidgetsDirective],
  template: `
    <div
      statscoreWidgets
      [match]="match()"
      [trackerId]="12"
      [simplifiedEmbed]="simplified()"
      (loadError)="events.push('loadError')"
    ></div>
  `,
})
class MatchPage {
  readonly match = signal<Match | undefined>(undefined);
  readonly simplified = signal(false);
  readonly events: string[] = [];
}

class FakeGroup {
  static all: FakeGroup[] = [];
  readonly handlers = new Map<string, () => void>();
  constructor(
    readonly element: HTMLElement,
    readonly configurationId: string,
    readonly input: { eventId: unknown },
    readonly options: object,
  ) {
    FakeGroup.all.push(this);
  }
  on = (name: string, handler: () => void) => this.handlers.set(name, handler);
  off = (name: string) => this.handlers.delete(name);
  destroy = () => FakeGroup.all.splice(FakeGroup.all.indexOf(this), 1);
}

const before = new Match({ id: 7, isLive: false, scoreframeId: '70' });
const live = new Match({ id: 7, isLive: true, livescoreproId: '71' });
const other = new Match({ id: 8, isLive: true });

describe('the statistics widgets', () => {
  let fixture: ComponentFixture<MatchPage>;
  let page: MatchPage;
  let providerError: unknown;

  function open(match: Match, device: Partial<MobileGuardService> = {}, simplified = false): void {
    const scripts = { loadStatscoreEmbeder: () => of(ScriptLoadResult.Completed) };
    TestBed.configureTestingModule({
      providers: [
        { provide: MobileGuardService, useValue: device },
        { provide: ScriptLoadService, useValue: scripts },
      ],
    });
    fixture = TestBed.createComponent(MatchPage);
    page = fixture.componentInstance;
    page.simplified.set(simplified);
    show(match);
  }

  function show(match: Match): void {
    page.match.set(match);
    fixture.detectChanges();
  }

  const shown = () => FakeGroup.all.map(({ configurationId, input }) => [configurationId, input.eventId]);

  beforeEach(() => {
    FakeGroup.all = [];
    providerError = undefined;
    vi.stubGlobal('STATSCOREWidgets', {
      WidgetGroup: FakeGroup,
      onLoad: (callback: (error: unknown) => void) => callback(providerError),
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    ['the phone app', before, { isMobile: true, isMobileApp: true }, false, [['sandbox-app-before', '70']]],
    ['the phone app', live, { isMobile: true, isMobileApp: true }, false, [['sandbox-app-live', '71']]],
    ['a phone', before, { isMobile: true }, false, [['sandbox-before', '70']]],
    ['a phone', live, { isMobile: true }, false, [['sandbox-live', '71']]],
    ['a desktop', before, {}, false, [['sandbox-before', '70']]],
    ['a desktop', live, {}, true, [['sandbox-desktop', '71']]],
    [
      'a desktop',
      other,
      {},
      false,
      [
        ['sandbox-desktop', 0],
        ['sandbox-statistics', 0],
      ],
    ],
  ])('on %s, case %#', (_, match, device, simplified, expected) => {
    open(match, device, simplified);
    expect(shown()).toEqual(expected);
    expect(fixture.nativeElement.querySelectorAll('.statscore-widget__entry')).toHaveLength(
      expected.length > 1 ? 2 : 0,
    );
    expect('mobileAppToken' in FakeGroup.all[0]!.options).toBe('isMobileApp' in device);
  });

  it('stay when their match begins, and make way for another one', () => {
    open(before, { isMobile: true });
    const [first] = FakeGroup.all;
    show(live);
    expect(FakeGroup.all).toEqual([first]);
    show(other);
    expect([shown(), first!.handlers.size]).toEqual([[['sandbox-live', 0]], 0]);
    fixture.destroy();
    expect(FakeGroup.all).toEqual([]);
  });

  it('tell the page whether they stand', () => {
    const heard = (name: string) => () => page.events.push(name);
    const [ready, error] = [heard('ready'), heard('error')];
    window.addEventListener('widgetStatscore.12.ready', ready);
    window.addEventListener('widgetStatscore.12.error', error);
    open(before);
    FakeGroup.all[0]!.handlers.get('mount')!();
    FakeGroup.all[0]!.handlers.get('error')!();
    providerError = new Error('unknown customer');
    show(other);
    expect(page.events).toEqual(['ready', 'loadError', 'error', 'loadError', 'error']);
    expect(FakeGroup.all).toHaveLength(2);
    window.removeEventListener('widgetStatscore.12.ready', ready);
    window.removeEventListener('widgetStatscore.12.error', error);
  });
});
