import { Match } from '@modules/shared/models/match';
import { SportsGroup } from '@modules/shared/models/sports-group';
import { SidebarSportsPackage } from './sidebar-sports-package';

type ListedMatch = Match & Required<Pick<Match, 'group'>>;

/** Takes one change of a match over into the live tree, whose lists change in place. */
export class SidebarMatchPackageManager {
  private updated = false;

  constructor(
    private readonly packages: SidebarSportsPackage[],
    private readonly sportsGroups: SportsGroup[],
  ) {}

  /** Whether readers have to hear of the change. A new sport waits for the next one. */
  get isUpdated(): boolean {
    return this.updated;
  }

  update(match: Match): void {
    if (!this.canUpdateMatch(match)) {
      return;
    }
    const sport = this.packages.find(({ sportsGroup }) => sportsGroup.id === match.group.id);
    if (sport && this.canUpdatePackage(match)) {
      this.updateMatchInPackage(sport, match);
    } else if (this.canAddMatchToPackage(match)) {
      this.addMatchToPackage(match);
    }
  }

  private canUpdateMatch(match: Match): match is ListedMatch {
    return !!match.group && this.packages.length > 0;
  }

  private canUpdatePackage({ isLive, isPre }: Match): boolean {
    return isLive || !isPre;
  }

  private updateMatchInPackage({ sportsGroup, group }: SidebarSportsPackage, match: Match): void {
    const { id, isLive, stats, isVisible, isSuspended } = match;
    const listed = group.matches.find((other) => other.id === id);
    const isCounted = isLive && !!listed && listed.isVisible === isVisible;
    if (!isLive) {
      group.matches = group.matches.filter((other) => other !== listed);
    } else if (listed) {
      Object.assign(listed, { stats, isVisible, isSuspended });
    } else if (isVisible) {
      group.matches.push({ ...match });
    }
    if (!isCounted) {
      sportsGroup.count ??= { live: 0, prematch: 0 };
      sportsGroup.count.live = group.matches.filter((other) => other.isVisible).length;
    }
    this.updated = true;
  }

  private canAddMatchToPackage({ isLive, isVisible, group }: ListedMatch): boolean {
    return isLive && isVisible && group.id > 0 && !this.packages.some((other) => other.group.id === group.id);
  }

  private addMatchToPackage(match: ListedMatch): void {
    this.sportsGroups.push(match.group);
    this.packages.push({ sportsGroup: match.group, group: { ...match.group, matches: [{ ...match }] } });
  }
}
