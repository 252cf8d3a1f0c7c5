/*
 * Merges two signals into one stream that tells whether the app is active, and dispatches
 * onAppResume on window for each true of either. The constructor wires both paths, and the
 * subjects hold the latest values. Here the document's visibilitychange event feeds one of the
 * signals.
 */
import { Injectable } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { BehaviorSubject, Observable, filter, fromEvent, map, merge } from 'rxjs';

/** Whether the app is in the foreground. The phone app puts a variant in its place that follows the phone's events. */
@Injectable({ providedIn: 'root' })
export class VisibilityService {
  readonly visibilityChangeSubject$ = new BehaviorSubject(true);
  readonly activityChangeSubject$ = new BehaviorSubject(true);
  /**
   * The false lasts only until the constructor has merged the two signals, so a later subscriber
   * gets true first.
   */
  readonly isAppActiveSubject$ = new BehaviorSubject(false);

  constructor() {
    this.watchVisibilityChange();
    this.watchAppActiveChange();
    this.sendOnAppResumeEvent();
  }

  isAppActive(): Observable<boolean> {
    return this.isAppActiveSubject$.asObservable();
  }

  visibilityChange(): Observable<boolean> {
    return this.visibilityChangeSubject$.asObservable();
  }

  activityChange(): Observable<boolean> {
    return this.activityChangeSubject$.asObservable();
  }

  /**
   * Must run during construction, because takeUntilDestroyed without an argument needs an
   * injection context.
   */
  protected watchVisibilityChange(): void {
    fromEvent(document, 'visibilitychange')
      .pipe(
        map(() => !document.hidden),
        takeUntilDestroyed(),
      )
      .subscribe((visible) => this.visibilityChangeSubject$.next(visible));
  }

  /** The latest word of either signal counts, not both together. */
  protected watchAppActiveChange(): void {
    this.eitherSignal().subscribe((active) => this.isAppActiveSubject$.next(active));
  }

  protected sendOnAppResumeEvent(): void {
    this.eitherSignal()
      .pipe(filter(Boolean))
      .subscribe(() => window.dispatchEvent(new Event('onAppResume')));
  }

  /**
   * Both subjects replay their current value, so each subscription gets two values at once.
   */
  private eitherSignal(): Observable<boolean> {
    return merge(this.activityChangeSubject$, this.visibilityChangeSubject$);
  }
}
