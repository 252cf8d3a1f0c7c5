/*
 * Checks which editors' text the two components show, for a league and for a match, with the
 * content service replaced by a Subject that the tests feed by hand. The Subject keeps no value,
 * so a component has to be subscribed before a file is sent. The router and its state in the store
 * are real, so the league id comes from actual navigations.
 */
import { ComponentFixture, TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SeoMatchExtraComponent } from '@modules/seo-match-extra/seo-match-extra.component';
import { SeoSportsGroupExtraComponent } from '@modules/seo-sports-group-extra/seo-sports-group-extra.component';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { provideRouterState } from '@store/router-state.providers';
import { Subject } from 'rxjs';

/**
 * Some entries are there to be passed over: the matchId 0 counts as none, and the text '301' isn't
 * the number 301. Each content differs, so the text on the page tells which entry was chosen.
 */
const extras = [
  { matchId: 0, content: 'Nenhum' },
  { leagueId: 300, content: 'Liga' },
  { leagueId: '301', content: 'Texto' },
  { leagueId: 2024, content: 'Final' },
  { matchId: 'm:5', content: 'Jogo' },
];

describe("The editors' texts on the page", () => {
  let seoExtra$: Subject<unknown>;

  function provide(cmsHeadlessApiEnabled = false): Router {
    seoExtra$ = new Subject();
    const edition = new EnvironmentHelper();
    // The setting goes into a copy, so the environment object that the helper gave out stays
    // unchanged.
    Object.assign(edition, { environment: { ...edition.environment, cmsHeadlessApiEnabled } });
    TestBed.configureTestingModule({
      providers: [
        provideRouter([{ path: '**', children: [] }]),
        provideRouterState(),
        { provide: CmsService, useValue: { seoExtra$ } },
        { provide: EnvironmentHelper, useValue: edition },
      ],
    });
    return TestBed.inject(Router);
  }
  const textOf = (fixture: ComponentFixture<unknown>) => {
    // Change detection comes first: it runs ngOnInit on the first call and draws the newest signal
    // values on each.
    fixture.detectChanges();
    return (fixture.nativeElement as HTMLElement).textContent.trim();
  };

  it('follow the league of the address', async () => {
    const router = provide();
    await router.navigateByUrl('/br/pre-jogos/futebol/brasil/liga/--/1/20/300');
    const fixture = TestBed.createComponent(SeoSportsGroupExtraComponent);
    // A blank file, an entry without its list and a list holding null show nothing, and none of
    // them may end the stream, as the proper file follows.
    for (const file of ['', { leagueId: 300 }, [null]]) {
      seoExtra$.next(file);
      expect(textOf(fixture)).toBe('');
    }
    seoExtra$.next(extras);
    expect(textOf(fixture)).toBe('Liga');
    // The order matters. "/br/ajuda" has no number, so the text of league 300 stays; 301 is found
    // only as a text and clears it; "2024-final" is read as 2024.
    for (const [address, text] of [
      ['/br/ajuda', 'Liga'],
      ['/br/pre-jogos/--/1/20/301', ''],
      ['/br/2024-final', 'Final'],
    ] as const) {
      await router.navigateByUrl(address);
      expect(textOf(fixture)).toBe(text);
    }
  });

  it('stay with the first match', () => {
    provide();
    const fixture = TestBed.createComponent(SeoMatchExtraComponent);
    fixture.componentRef.setInput('matchId', 'm:5');
    // This call also starts the component's subscription; a file sent before it would be lost.
    expect(textOf(fixture)).toBe('');
    seoExtra$.next(extras);
    expect(textOf(fixture)).toBe('Jogo');
    // No new file follows, so the entries aren't searched again for 'm:6'.
    fixture.componentRef.setInput('matchId', 'm:6');
    expect(textOf(fixture)).toBe('Jogo');
  });

  it('are not asked for where the headless content service has them', () => {
    provide(true);
    TestBed.createComponent(SeoSportsGroupExtraComponent).detectChanges();
    TestBed.createComponent(SeoMatchExtraComponent).detectChanges();
    // Looks at the subscription itself, since an empty page alone wouldn't show that the entries
    // weren't asked for.
    expect(seoExtra$.observed).toBe(false);
  });
});
