import { afterRenderEffect, computed, Directive, inject, signal } from '@angular/core';
import { takeUntilDestroyed, toSignal } from '@angular/core/rxjs-interop';
import { Loader } from '@modules/core/loading/loader';
import { PressShield } from '@modules/shared/modal/press-shield';
import { RefusalNotice } from '@modules/shared/snackbar/refusal-notice';
import { BonusQueueDirection } from '@modules/user-manager/models/bonus-status.enum';
import { defer, finalize, map, Observable, ReplaySubject, tap } from 'rxjs';
import { BonusChangesService } from './bonus-changes.service';

/** One page of a queue, as either client of the wallet gives it. */
export interface QueuePage<Entry> {
  readonly count: number;
  /** Unset when the server doesn't tell. */
  readonly paginateBy?: number;
  readonly results: readonly Entry[];
}

interface PressedRow {
  readonly button: Element | null;
  readonly row?: Element | null;
}

/**
 * The bonuses that wait for their turn, a page at a time. Their owner moves and removes them; the server decides on the
 * new order. The pager of the template begins the loading.
 */
@Directive()
export abstract class BonusQueuePage<Entry extends { readonly id: number }> {
  protected readonly changes = inject(BonusChangesService);
  private readonly notice = inject(RefusalNotice);
  private readonly shield = inject(PressShield);
  private readonly loader = inject(Loader);
  private readonly page$ = new ReplaySubject<number>(1);
  private currentPage = 1;
  private readonly isLoading = signal(true);
  private pressed?: PressedRow;

  protected readonly queue = toSignal(
    this.loader.follow(
      (page) =>
        defer(() => {
          this.isLoading.set(true);
          return this.fetch(page);
        }).pipe(
          map((answer) => ({ ...answer, page })),
          tap({ error: (error: unknown) => this.notice.show(error) }),
          finalize(() => this.isLoading.set(false)),
        ),
      this.page$,
    ),
  );
  private readonly isOutdated = toSignal(this.loader.isOutdated$);
  /** The rows may be those of a moment ago. */
  protected readonly isBusy = computed(() => this.isLoading() || this.changes.isSending());

  protected readonly rows = computed(() => {
    const queue = this.queue();
    if (!queue || this.isOutdated()) {
      return undefined;
    }
    const { count, page, paginateBy, results } = queue;
    const lastPage = Math.ceil(count / (paginateBy ?? count));
    return results.map((bonus, index) => ({
      bonus,
      canRise: page > 1 || index > 0,
      canSink: page < lastPage || index < results.length - 1,
    }));
  });

  constructor() {
    this.changes.changed$.pipe(takeUntilDestroyed()).subscribe(() => this.getPage(this.currentPage));
    afterRenderEffect(() => {
      if (!this.isBusy() && this.pressed) {
        // The same button of another row may stand there now.
        this.shield.raiseWherePressed();
        this.returnFocus(this.pressed);
      }
    });
  }

  protected abstract fetch(page: number): Observable<QueuePage<Entry>>;
  protected abstract sendMove(id: number, direction: BonusQueueDirection): Observable<unknown>;
  protected abstract sendRemoval(id: number): Observable<unknown>;

  protected getPage(page: number): void {
    this.currentPage = page;
    this.page$.next(page);
  }

  protected rise(id: number): void {
    this.change(() => this.sendMove(id, BonusQueueDirection.TOP));
  }

  protected sink(id: number): void {
    this.change(() => this.sendMove(id, BonusQueueDirection.DOWN));
  }

  protected remove(id: number): void {
    const isOnlyRow = this.queue()?.results.length === 1;
    this.change(() =>
      this.sendRemoval(id).pipe(
        tap(() => {
          if (isOnlyRow && this.currentPage > 1) {
            this.currentPage--;
          }
        }),
      ),
    );
  }
  private change(request: () => Observable<unknown>): void {
    const button = document.activeElement;
    this.pressed = { button, row: button?.closest('tr') };
    this.changes.send(request);
  }

  /** A button that was disabled meanwhile, or whose row has moved, has lost the keyboard. At either end one is gone. */
  private returnFocus({ button, row }: PressedRow): void {
    this.pressed = undefined;
    const target = button?.isConnected ? button : row?.querySelector('button');
    if (target instanceof HTMLElement && document.activeElement === document.body) {
      target.focus({ preventScroll: true });
    }
  }
}
