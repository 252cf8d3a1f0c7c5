/*
 * Checks the addresses that lead to a match, as text and as the parts they are built from. Most
 * tests compare whole strings, so they pin down the order of section, names, participants, `--`
 * and ids along with the spelling of each. The last test looks at the parts alone, since how many
 * sports groups go in depends on whether the match is live and on the section.
 */
import { TestBed } from '@angular/core/testing';
import { AuthorizationService } from '@modules/user-manager/services/authorization.service';
import { match } from '@testing/offer-records';
import { provideEdition } from '@testing/provide-edition';
import { SingleMatchViewParentType } from '../../enums/single-match-view-parent-type.enum';
import { Match } from '../../models/match';
import { Participants } from '../../models/participants';
import { SportsGroup } from '../../models/sports-group';
import { SingleMatchViewService } from './single-match-view.service';

const { prematch, liveConference, betBuilder } = SingleMatchViewParentType;
const participants = new Participants('Águias', 'Leões (Sub-20)');
const ids = [1, 2, 3, 4];
const names = ['Futebol', 'Brasil', 'Copa São João'];

describe('SingleMatchViewService', () => {
  let service: SingleMatchViewService;

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [{ provide: AuthorizationService, useValue: {} }] });
    service = TestBed.inject(SingleMatchViewService);
  });

  it('writes the address of a match', () => {
    const link = (...args: Parameters<SingleMatchViewService['getLinkToMatch']>) => service.getLinkToMatch(...args);
    expect(link(false, ids, names, participants)).toBe(
      '/br/pre-jogos/futebol/brasil/copa sao joao/aguias-vs-leoes sub-20/--/1/2/3/4',
    );
    // The fifth entry stands for absent extras, so that a parent type can be appended as the sixth
    // argument.
    const live = [true, [1, 'bc:4'], ['Futebol'], participants, undefined] as const;
    expect(link(...live)).toBe('/br/ao vivo/única/futebol/aguias-vs-leoes sub-20/--/1/bc:4');
    // Holds only while `prematch` has a falsy value in the enum, because `||` then passes over it
    // and picks the live section.
    expect(link(...live, prematch)).toBe(link(...live));
    expect(link(...live, liveConference)).toBe('/br/ao vivo/futebol/aguias-vs-leoes sub-20/--/1/bc:4');
    expect(link(...live, betBuilder)).toBe('/br/betbuilder/futebol/aguias-vs-leoes sub-20/--/1/bc:4');
  });

  it('keeps names from breaking the address', () => {
    // The empty name leaves no double slash behind, and the slash within a name becomes `%2F`
    // instead of starting a new segment. Without a second participant there is no `-vs-`.
    const link = service.getLinkToMatch(true, [1, 4], ['', '50/50? #1 100%'], new Participants('Ana---Lia', ''));
    expect(link).toBe('/br/ao vivo/única/50%2F50%3F %231 100%25/ana-lia/--/1/4');
  });

  it('adds query and fragment', () => {
    // Cuts off everything up to the id, so that only query and fragment are compared. An empty
    // query object still leaves its question mark.
    const ending = (extras: Parameters<SingleMatchViewService['getLinkToMatch']>[4]) =>
      service.getLinkToMatch(true, [4], [], participants, extras).split('/--/4')[1];
    expect([{}, { queryParams: {} }, { queryParams: { fromEsport: true }, fragment: 'odds' }].map(ending)).toEqual([
      '',
      '?',
      '?fromEsport=true#odds',
    ]);
  });

  it('leads from a match of the second generation to the first one, where bets are taken there', () => {
    // The service made in `beforeEach` has already read its environment, and a module that has
    // handed out a service takes no new providers.
    TestBed.resetTestingModule();
    const edition = provideEdition({ environment: { api2Enabled: false } });
    TestBed.configureTestingModule({ providers: [{ provide: AuthorizationService, useValue: {} }, edition] });
    const link = TestBed.inject(SingleMatchViewService).getLinkToMatchApi2(match('bc:7001'), {
      queryParams: { fromEsport: true },
    });
    expect(link).toBe('/br/match-quick/7001?fromEsport=true');
  });

  it('takes only the sport of a live match into its address, except in the bet builder', () => {
    const idsOf = (live: boolean, parentType?: SingleMatchViewParentType) =>
      service.getOpenMatchApi2Details(match('bc:7', { state: { is_live: live } }), parentType).ids;
    expect(idsOf(true)).toEqual([1, 'bc:7']);
    expect(idsOf(true, betBuilder)).toEqual([1, 20, 300, 'bc:7']);
    expect(idsOf(false)).toEqual([1, 20, 300, 'bc:7']);

    // The ids are the array indexes, so the sport has id 0. It must appear in the address like any
    // other id.
    const sportsGroups = ['Futebol', 'Brasil'].map((name, id) => new SportsGroup({ id, name, label: name }));
    expect(service.getOpenMatchDetails(new Match({ id: 7, isLive: true, sportsGroups }))).toEqual({
      ids: [0, 7],
      names: ['Futebol'],
      labels: ['Futebol'],
    });
    // Without sports groups the match's own id is all that remains.
    expect(service.getOpenMatchDetails(new Match({ id: 7 })).ids).toEqual([7]);
  });
});
