/*
 * Covers three things: the switch that takes the device to full screen, the body class that makes
 * room for the betslip, and the cover laid over a visualisation. ScenicViewService comes from
 * main-site-container here, not from this folder, where a class of the same name stands.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router, RouterOutlet } from '@angular/router';
import { MainSiteContainerService } from '@modules/main-site-container/main-site-container.service';
import { ScenicViewService } from '@modules/main-site-container/scenic-view.service';
import { ScenicViewIframeActionCoverComponent } from '@modules/multi-single-match-view/scenic-view-iframe-action-cover.component';
import { FullscreenService } from '@modules/shared/device/fullscreen.service';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { Match } from '@modules/shared/models/match';
import { provideRouterState } from '@store/router-state.providers';
import { ScenicService } from './scenic.service';

it('the device goes to full screen with the panoramic view, when somebody waits for it', () => {
  const scenic = TestBed.inject(ScenicService);
  // Replaced by a promise that resolves, since toggle attaches a catch to the answer.
  const toggleFullscreen = vi.spyOn(TestBed.inject(FullscreenService), 'toggleFullscreen').mockResolvedValue();
  const states: boolean[] = [];
  scenic.isScenicView$.subscribe((isOn) => states.push(isOn));

  // Sets the state at once, but the call to the device sits in a tap that runs only on
  // subscription.
  scenic.toggle(true);
  expect(toggleFullscreen).not.toHaveBeenCalled();
  // Without an argument the state stays true and is merely passed on to the device.
  scenic.toggle().subscribe();
  scenic.toggle(false).subscribe();
  expect(toggleFullscreen.mock.calls).toEqual([[true], [false]]);
  // The first false is the starting value replayed on subscription. The toggle without an argument
  // adds no entry.
  expect(states).toEqual([false, true, false]);
});

it('the betslip stands beside each page that has room for it', async () => {
  // RouterOutlet serves as a page that needs no setup; what matters is the subPage in the route's
  // data.
  const page = (path: string, subPage?: string) => ({ path, component: RouterOutlet, data: { subPage } });
  TestBed.configureTestingModule({
    providers: [
      provideRouter([page('payments', 'payments'), page('live', 'live'), page('panorama', 'scenic-view')]),
      provideRouterState(),
    ],
  });
  // Created before the first navigation, so that it is there to follow each change of page.
  const service = TestBed.inject(ScenicViewService);
  const isVisible = () => document.body.classList.contains('betslip-visible');
  const states: boolean[] = [];
  for (const path of ['/payments', '/live', '/panorama']) {
    await TestBed.inject(Router).navigateByUrl(path);
    states.push(isVisible());
  }
  // Takes the betslip away while the panoramic view is open. The step to '/live' then shows that
  // this choice does not count on other pages.
  service.toggleBetslip();
  states.push(isVisible());
  await TestBed.inject(Router).navigateByUrl('/live');
  states.push(isVisible());
  // Hidden columns take the betslip away even on a page that had it a moment before.
  TestBed.inject(MainSiteContainerService).doHideColumns();
  expect([...states, isVisible()]).toEqual([false, true, true, false, true, false]);
});

describe('the cover of a visualisation', () => {
  beforeEach(() => void TestBed.configureTestingModule({ providers: [provideRouterState()] }));

  const watched = new Match({ id: 7, livescoreproId: '12' });

  // Inputs are set before the first change detection, so the first drawing already sees them. The
  // result is the cover itself, the first element within the host.
  function draw(match: Match, type?: VisualizationType): HTMLElement {
    const fixture = TestBed.createComponent(ScenicViewIframeActionCoverComponent);
    fixture.componentRef.setInput('match', match);
    fixture.componentRef.setInput('selectedVisualizationType', type);
    fixture.componentRef.setInput('container', ScenicViewContainer.second);
    fixture.detectChanges();
    return fixture.nativeElement.firstElementChild;
  }

  it.each([
    ['a match with an animation', watched, VisualizationType.statscore, 'vizu'],
    ['a match with a video', new Match({ streamUrl: 'a' }), VisualizationType.video, 'stream'],
    ['a match without a source', new Match({ id: 8 }), VisualizationType.video, 'hidden'],
    ['no choice', watched, undefined, 'hidden'],
  ])('%s: %s', (_, match, type, expected) => {
    const { hidden, classList } = draw(match, type);
    // The hidden property is asked first, so the class counts only for a visible cover. The kind
    // of picture has to be the last class on the element.
    expect(hidden ? 'hidden' : [...classList].at(-1)).toBe(expected);
  });

  it('opens the match by a double click, once', () => {
    const scenicView = TestBed.inject(ScenicViewService);
    // The mock keeps the double click from navigating or changing any state.
    const open = vi.spyOn(scenicView, 'openMatchOnFullScreen').mockResolvedValue();
    const cover = draw(watched, VisualizationType.tvStream);
    cover.dispatchEvent(new MouseEvent('dblclick'));
    // Set by hand because the mocked method does not do it. With a container in full screen, the
    // second double click must not open the match again.
    scenicView.selectedFullScreenContainer.set(ScenicViewContainer.first);
    cover.dispatchEvent(new MouseEvent('dblclick'));
    expect(open.mock.calls).toEqual([[watched, ScenicViewContainer.second]]);
  });
});
