import { inject, Injectable, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { ScenicViewContainer } from '@modules/shared/enums/scenic-view-container.enum';
import { LocalStorageNamespace } from '@modules/shared/services/storage/local-storage-namespace.enum';
import { LocalStorageService } from '@modules/shared/services/storage/local-storage.service';
import { BehaviorSubject } from 'rxjs';

interface LabelledMarket {
  readonly label?: string;
}

type Labels = readonly string[];

const STORAGE = LocalStorageNamespace.SINGLE_MATCH;

/**
 * The markets that the user has pinned: by their label, so in every match. A page may show them alone; one with two
 * matches has a container for each.
 */
@Injectable({ providedIn: 'root' })
export class FavouriteMarketsService {
  private readonly storage = inject(LocalStorageService);
  private readonly labels = signal(this.readLabels());

  readonly isFirstContainerFavouritesView$ = new BehaviorSubject(false);
  readonly isSecondContainerFavouritesView$ = new BehaviorSubject(false);
  /** Take the labels of all markets that a container shows. */
  readonly firstContainerAllMarketLabelsChange$ = new BehaviorSubject<Labels>([]);
  readonly secondContainerAllMarketLabelsChange$ = new BehaviorSubject<Labels>([]);

  private readonly firstView = toSignal(this.isFirstContainerFavouritesView$, { requireSync: true });
  private readonly secondView = toSignal(this.isSecondContainerFavouritesView$, { requireSync: true });
  private readonly firstLabels = toSignal(this.firstContainerAllMarketLabelsChange$, { requireSync: true });
  private readonly secondLabels = toSignal(this.secondContainerAllMarketLabelsChange$, { requireSync: true });

  constructor() {
    this.firstContainerAllMarketLabelsChange$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkIsAnyFavouriteMarketAdded(ScenicViewContainer.first));
    this.secondContainerAllMarketLabelsChange$
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.checkIsAnyFavouriteMarketAdded(ScenicViewContainer.second));
  }

  get favouriteMarkets(): Labels {
    return this.labels();
  }

  get isFirstContainerFavouritesView(): boolean {
    return this.firstView();
  }

  get isSecondContainerFavouritesView(): boolean {
    return this.secondView();
  }

  /** Whether the container shows a pinned market. */
  get isAnyFirstContainerFavouriteMarketAdded(): boolean {
    return this.isAnyPinned(this.firstLabels());
  }

  get isAnySecondContainerFavouriteMarketAdded(): boolean {
    return this.isAnyPinned(this.secondLabels());
  }

  /** Without a container it is the first one's. */
  isFavouritesView(container?: ScenicViewContainer): boolean {
    return container === ScenicViewContainer.second
      ? this.isSecondContainerFavouritesView
      : this.isFirstContainerFavouritesView;
  }

  isMarketFavourite({ label }: LabelledMarket): boolean {
    return label !== undefined && this.labels().includes(label);
  }

  /** Pins the market, or takes its pin away. */
  toggleMarket(market: LabelledMarket): void {
    const { label } = market;
    if (label === undefined) {
      return;
    }
    const wasPinned = this.isMarketFavourite(market);
    if (this.storage.takeOver(STORAGE, 'favouriteMarkets')) {
      this.labels.set(this.readLabels());
    }
    this.labels.update((labels) => {
      const others = labels.filter((pinned) => pinned !== label);
      return wasPinned ? others : [...others, label];
    });
    this.storage.setValue(STORAGE, 'favouriteMarkets', this.labels().map(hideCommas).join());
    // Without any pinned market the page would be empty, and the way back barred.
    this.checkIsAnyFavouriteMarketAdded(ScenicViewContainer.first);
    this.checkIsAnyFavouriteMarketAdded(ScenicViewContainer.second);
  }

  toggleIsFirstContainerFavouritesView(): void {
    this.setIsFirstContainerFavouritesView(!this.isFirstContainerFavouritesView$.value);
  }

  toggleIsSecondContainerFavouritesView(): void {
    this.setIsSecondContainerFavouritesView(!this.isSecondContainerFavouritesView$.value);
  }

  setIsFirstContainerFavouritesView(isOn: boolean): void {
    this.isFirstContainerFavouritesView$.next(isOn);
    this.storage.setValue(STORAGE, 'isFirstContainerFavouritesView', String(isOn));
  }

  setIsSecondContainerFavouritesView(isOn: boolean): void {
    this.isSecondContainerFavouritesView$.next(isOn);
    this.storage.setValue(STORAGE, 'isSecondContainerFavouritesView', String(isOn));
  }

  /** A container without any pinned market shows all of its markets. */
  checkIsAnyFavouriteMarketAdded(container: ScenicViewContainer): boolean {
    const isFirst = container === ScenicViewContainer.first;
    const isAny = isFirst
      ? this.isAnyFirstContainerFavouriteMarketAdded
      : this.isAnySecondContainerFavouriteMarketAdded;
    if (!isAny && isFirst) {
      this.setIsFirstContainerFavouritesView(false);
    } else if (!isAny) {
      this.setIsSecondContainerFavouritesView(false);
    }
    return isAny;
  }

  private isAnyPinned(labels: Labels): boolean {
    return labels.some((label) => this.labels().includes(label));
  }

  private readLabels(): Labels {
    const stored = this.storage.getValue<unknown>(STORAGE, 'favouriteMarkets');
    return typeof stored === 'string' && stored ? stored.split(',').map(showCommas) : [];
  }
}

/** Commas stand between the stored labels. */
function hideCommas(label: string): string {
  return label.replaceAll(',', '%2C');
}

function showCommas(label: string): string {
  return label.replaceAll('%2C', ',');
}
