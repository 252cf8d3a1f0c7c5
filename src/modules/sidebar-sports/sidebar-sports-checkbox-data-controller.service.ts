import { inject, Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { PromotedLeagueEntry } from '@modules/core/recommendations/promoted-events/promoted-events-transformed';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';
import { filterEquals } from '@modules/shared/helpers/stream-operators';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { BehaviorSubject, Observable, Subject } from 'rxjs';
import { MaxSelectedErrorType } from './max-selected-error-type.enum';
import { mergeIds } from './selected-ids';
import { SelectedSportsViewService } from './selected-sports-view.service';
import { MatchId, SidebarSelection } from './sidebar-selection';

/** A tick box: its control, or anything that can be set like one. */
interface Tickable {
  setValue(value: boolean): void;
}

const MAX_SELECTED_MULTI_SINGLES = 10;

/** Changes what the user has ticked in the sidebar, as far as there is room, and opens the pages that show it. */
@Injectable({ providedIn: 'root' })
export class SidebarSportsCheckboxDataControllerService extends SidebarSelection {
  readonly areCheckboxesCreated = new BehaviorSubject(false);
  readonly onRemoveMultiSingleMatch$ = new Subject<void>();
  /** Whether the last change of the view of several matches came from a box that ticks a whole group. */
  isSelectAllCheckboxToggled = false;
  /** The box that was pressed last. It is unticked when there is no room for its match. */
  lastSelectedCheckboxFormControl?: Tickable;

  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly selectedSportsView = inject(SelectedSportsViewService);

  private readonly leaguesUpdated$ = new Subject<void>();
  private readonly matchesUpdated$ = new Subject<void>();
  private readonly multiMatchesUpdated$ = new Subject<void>();
  private readonly maxSelectedError$ = new Subject<MaxSelectedErrorType>();
  private isPrematchView = true;

  constructor() {
    super();
    this.selectedSportsView.visible
      .pipe(filterEquals(false), takeUntilDestroyed())
      .subscribe(() => this.selectedLeaguesIds.clear());
  }

  /** Sets the leagues of a region. A box that ticks a whole group (`setFlag`) adds to them while it is `checked`. */
  updateSelectedLeaguesIds(regionId: number, leaguesIds: readonly number[], setFlag = false, checked = false): void {
    const current = this.getSelectedLeaguesInRegion(regionId);
    this.selectedLeaguesIds.set(regionId, mergeIds(current, leaguesIds, setFlag && checked));
    this.leaguesUpdated$.next();
    this.checkNavigationForSelectedLeagues();
  }

  /** For a tick outside the tree: turns the league over, or with `setFlag` follows `checked`. */
  updateSidebarCheckboxesFromRemoteComponent(
    { region, league }: Pick<PromotedLeagueEntry, 'region' | 'league'>,
    setFlag = false,
    checked = false,
  ): void {
    const current = this.getSelectedLeaguesInRegion(region.id);
    const others = current.filter((id) => id !== league.id);
    const toggled = others.length < current.length ? others : [...current, league.id];
    const set = checked ? [league.id] : [];
    this.updateSelectedLeaguesIds(region.id, setFlag ? set : toggled, setFlag, checked);
  }

  /** Whether the leagues can be ticked as well. If not, `getMaxSelectedError` tells why. */
  canAddNewIdToLeaguesIds(leaguesIds: readonly number[], extra = 0): boolean {
    const selected = this.getAllSelectedLeaguesIds();
    const {
      sportsSidebarMatchesLimitEnabled: isMatchesLimited,
      sportsSidebarMatchesLimit: maxMatches,
      sportsSidebarLeaguesLimitEnabled: isLeaguesLimited,
      sportsSidebarLeaguesLimit: maxLeagues = Infinity,
    } = this.environment;
    if (isMatchesLimited && this.countMatchesInLeagues([...selected, ...leaguesIds]) > maxMatches) {
      this.maxSelectedError$.next(MaxSelectedErrorType.matches);
      return false;
    }
    if (isLeaguesLimited && selected.length + extra >= maxLeagues) {
      this.maxSelectedError$.next(MaxSelectedErrorType.leagues);
      return false;
    }
    return true;
  }

  getSelectedLeaguesInRegion(regionId: number): readonly number[] {
    return this.selectedLeaguesIds.get(regionId) ?? [];
  }

  countMatchesInLeagues(leaguesIds: readonly number[]): number {
    const regions = this.sidebar.prematchSportsGroups.flatMap(({ children = [] }) => children);
    return this.countMatchesInRegion(
      regions.flatMap(({ children = [] }) => children),
      leaguesIds,
    );
  }

  /** The coming matches of those of the leagues that have one of the ids. */
  countMatchesInRegion(leagues: readonly SportsGroup[], leaguesIds: readonly number[]): number {
    return leagues
      .filter(({ id }) => leaguesIds.includes(id))
      .reduce((sum, { count }) => sum + (count?.prematch ?? 0), 0);
  }

  /** Sets the live matches of a group, for the view that is on. */
  updateSelectedMatchesIds(
    groupId: number,
    matchesIds: readonly MatchId[],
    navigate = true,
    checkedValue?: boolean,
    selectAllToggled = false,
    skipUpdate = false,
  ): void {
    if (this.sidebar.singleViewType === SingleViewType.multi) {
      this.updateSelectedMatchesIdsMulti(
        groupId,
        matchesIds,
        navigate,
        checkedValue,
        false,
        selectAllToggled,
        skipUpdate,
      );
    } else {
      this.updateSelectedMatchesIdsStandard(groupId, matchesIds, navigate);
    }
  }

  updateSelectedMatchesIdsStandard(groupId: number, matchesIds: readonly MatchId[], navigate = true): void {
    this.selectedMatchesIds.set(groupId, mergeIds(this.selectedMatchesIds.get(groupId) ?? [], matchesIds));
    this.matchesUpdated$.next();
    if (navigate && !this.isPrematchView) {
      this.checkNavigationForSelectedMatches();
    }
  }

  /** Nothing changes when there is no room, unless by `force`. With `skipUpdate` it only tells whether there is. */
  updateSelectedMatchesIdsMulti(
    groupId: number,
    matchesIds: readonly MatchId[],
    navigate = true,
    checkedValue?: boolean,
    force = false,
    selectAllToggled = false,
    skipUpdate = false,
  ): void {
    this.isSelectAllCheckboxToggled = selectAllToggled;
    const next = mergeIds(this.selectedMultiMatchesIds.get(groupId) ?? [], matchesIds);
    const isAllowed =
      force ||
      this.canUpdateSelectedMultiMatchesIdsOnCheckboxToggle(checkedValue) ||
      this.canUpdateSelectedMultiMatchesIdsOnSelectAllCheckboxToggle(next);
    if (!isAllowed) {
      this.lastSelectedCheckboxFormControl?.setValue(false);
      this.maxSelectedError$.next(MaxSelectedErrorType.multiSingle);
    } else if (!skipUpdate) {
      this.selectedMultiMatchesIds.set(groupId, next);
      this.multiMatchesUpdated$.next();
      if (navigate) {
        this.checkNavigationForSelectedMatches();
      }
    }
  }

  /** Takes a match out of the view of several matches, which then shows the others. */
  removeMultiSingleMatch(matchId: MatchId): void {
    // The view knows the id from its address.
    const isOther = (id: MatchId) => String(id) !== String(matchId);
    for (const [groupId, ids] of this.selectedMultiMatchesIds) {
      const others = ids.filter(isOther);
      if (others.length < ids.length) {
        this.updateSelectedMatchesIdsMulti(groupId, others, true, undefined, true);
        this.onRemoveMultiSingleMatch$.next();
      }
    }
  }

  /** Pages that show live matches from their address call it when they start: the ticks are then filled in. */
  liveListComponentsCreated(): void {
    this.areCheckboxesCreated.next(true);
  }

  /** While it is on, ticked live matches don't open their page. */
  setIsPrematchView(isPrematchView: boolean): void {
    this.isPrematchView = isPrematchView;
  }

  isSelectedLeaguesUpdated(): Observable<void> {
    return this.leaguesUpdated$;
  }

  isSelectedMatchesUpdated(): Observable<void> {
    return this.matchesUpdated$;
  }

  isSelectedMultiMatchesUpdated(): Observable<void> {
    return this.multiMatchesUpdated$;
  }

  getMaxSelectedError(): Observable<MaxSelectedErrorType> {
    return this.maxSelectedError$;
  }

  private canUpdateSelectedMultiMatchesIdsOnCheckboxToggle(checkedValue?: boolean): boolean {
    const hasRoom = this.selectedSportsView.selectedMatchesIds.length < MAX_SELECTED_MULTI_SINGLES;
    return checkedValue === false || (!this.isSelectAllCheckboxToggled && hasRoom);
  }

  private canUpdateSelectedMultiMatchesIdsOnSelectAllCheckboxToggle(next: readonly MatchId[]): boolean {
    const count = next.length + this.selectedSportsView.selectedMatchesIds.length;
    return this.isSelectAllCheckboxToggled && count <= MAX_SELECTED_MULTI_SINGLES;
  }
}
