import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { MatchTvStreamApi2 } from '../models/match-tv-stream-api2';
import { BgVideoStreamDirective } from './bg-video-stream.directive';
import { HeadExternalJsInjectorDirective } from './head-external-js-injector.directive';
import { IframeCommunicatorDirective } from './iframe-communicator.directive';

const scripts = () => [...document.head.querySelectorAll('script')].map(({ src }) => src);

describe('the live player', () => {
  @Component({
    imports: [BgVideoStreamDirective],
    template: '<div bgVideoStream [config]="config()"></div>',
  })
  class StreamPage {
    readonly config = signal(configOf('a'));
  }

  function configOf(url: string): [MatchTvStreamApi2, string] {
    return [new MatchTvStreamApi2('bg', undefined, { hls: { url } }), 'bg:123:bg:4'];
  }

  function say(type: string): void {
    const detail = { type, body: { deliveryType: 'hls' } };
    window.dispatchEvent(new CustomEvent('geniussportsmessagebus', { detail }));
  }

  it('is loaded once for each stream, and started with the last one only', () => {
    const start = vi.fn();
    vi.stubGlobal('GeniusLivePlayer', { player: { start } });
    vi.stubGlobal('innerWidth', 481);
    const fixture = TestBed.createComponent(StreamPage);
    const show = (url: string) => {
      fixture.componentInstance.config.set(configOf(url));
      fixture.detectChanges();
      return scripts();
    };
    const [address] = show('a');
    const { id } = fixture.nativeElement.firstElementChild;
    expect(id).toMatch(/^sb-video-container-\d+$/);
    expect(new URL(address!).search).toBe(
      `?customerId=8528&fixtureId=123%3Abg%3A4&containerId=${id}&bufferlength=2&bufferLength=2` +
        '&controlsEnabled=true&width=481px&height=270px&autoplayEnabled=true',
    );

    const [script] = document.head.querySelectorAll('script');
    show('a');
    expect(document.head.querySelector('script')).toBe(script);
    expect(show('b')).toHaveLength(1);
    expect(document.head.querySelector('script')).not.toBe(script);
    ['buffering', 'player_ready', 'player_ready'].forEach(say);
    expect(start.mock.calls).toEqual([['b']]);

    show('c');
    fixture.destroy();
    say('player_ready');
    expect([start.mock.calls.length, scripts()]).toEqual([1, []]);
    vi.unstubAllGlobals();
  });
});

describe('an outside script', () => {
  @Component({
    imports: [HeadExternalJsInjectorDirective],
    template: '<i headExternalJsInjector [scriptSrc]="address" (loaded)="loads = loads + 1"></i>',
  })
  class ScriptPage {
    address = 'https://widgets.example/a.js';
    loads = 0;
  }

  it.each([
    ['https://widgets.example/a.js', 'https://widgets.example/a.js'],
    ['//widgets.example/a.js', `${location.protocol}//widgets.example/a.js`],
    ['/widgets/a.js', `${location.origin}/widgets/a.js`],
  ])('at "%s" stands in the head as long as its element', (address, src) => {
    const fixture = TestBed.createComponent(ScriptPage);
    fixture.componentInstance.address = address;
    fixture.detectChanges();
    expect(scripts()).toEqual([src]);
    document.head.querySelector('script')!.dispatchEvent(new Event('load'));
    expect(fixture.componentInstance.loads).toBe(1);
    fixture.destroy();
    expect(scripts()).toEqual([]);
  });

  it.each(['javascript:alert(1)', 'data:text/javascript,alert(1)'])('is refused from "%s"', (address) => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const fixture = TestBed.createComponent(ScriptPage);
    fixture.componentInstance.address = address;
    fixture.detectChanges();
    expect([scripts(), log.mock.calls.length]).toEqual([[], 1]);
    log.mockRestore();
  });
});

describe("a frame's messages", () => {
  @Component({
    imports: [IframeCommunicatorDirective],
    template: `
      <iframe [doParseJson]="true" (iframeCommunicator)="heard.push($event)"></iframe>
      <iframe (iframeCommunicator)="heard.push($event)"></iframe>
    `,
  })
  class FramePage {
    readonly heard: unknown[] = [];
  }

  it('are told from those of other windows, and one that is broken costs only itself', () => {
    const fixture = TestBed.createComponent(FramePage);
    document.body.append(fixture.nativeElement);
    fixture.detectChanges();
    const frames = [...fixture.nativeElement.querySelectorAll('iframe')].map(({ contentWindow }) => contentWindow);
    const send = (data: unknown, source: Window | null) =>
      window.dispatchEvent(new MessageEvent('message', { data, source }));
    send('{"action":1}', frames[0]);
    send('{"action"', frames[0]);
    send('{"action":2}', frames[1]);
    send('{"action":3}', window);
    send('{"action":4}', null);
    send('null', frames[0]);
    expect(fixture.componentInstance.heard).toEqual([{ action: 1 }, '{"action":2}', null]);
    fixture.nativeElement.remove();
  });
});
