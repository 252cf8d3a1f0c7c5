import { DOCUMENT, inject, Injectable } from '@angular/core';
import { userApiUrls } from '@modules/core/api/user-api-urls';
import { HttpUserManagerService } from '@modules/core/api/user-manager/http-user-manager.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { UserQueries } from '@modules/shared/user/user-queries';
import { catchError, EMPTY, fromEvent, Observable, shareReplay, Subject, switchMap, takeUntil, tap } from 'rxjs';
import { AssignedPromotion, ImagePromotion } from './image-promotion';

const PROMOTION_ID = 'data-image-promotion-id';

/** Each list of the answer with the class by which the content's own style sheet knows its elements. */
const MARKS = [
  ['used_elements', 'ipromo-done'],
  ['clicked_elements', 'ipromo-active'],
  ['available_elements', 'ipromo-on'],
] as const;

/** Makes a promotion's picture, which the content service has put into the page, one that takes part when pressed. */
@Injectable({ providedIn: 'root' })
export class OptInService {
  private readonly document = inject(DOCUMENT);
  private readonly accounts = inject(HttpUserManagerService);
  private readonly urls = userApiUrls().imagePromotion;
  private readonly user = inject(UserQueries);
  private readonly navigation = inject(NavigationService);
  private readonly modalOutlet = inject(ModalOutletService);

  imagePromotion?: ImagePromotion;
  assignedPromotion?: AssignedPromotion;

  private root: ParentNode = this.document;
  private promotion: Element | null = null;
  private readonly cleanUp$ = new Subject<void>();

  /** Nothing when no promotion stands below the given element. */
  getImagePromotionId(root: ParentNode = this.document): string | undefined {
    this.root = root;
    this.promotion = root.querySelector(`[${PROMOTION_ID}]`);
    return this.promotion?.getAttribute(PROMOTION_ID) || undefined;
  }

  fetchImagePromotion(promotion: string): Observable<ImagePromotion> {
    return this.accounts
      .get<ImagePromotion>(this.urls.userPromotion, { loadingBar: true, params: { promotion } })
      .pipe(tap((answer) => (this.imagePromotion = answer)));
  }

  /** Makes the user take part. The request goes on when the page is left. */
  fetchAssignedPromotion(css: string): Observable<AssignedPromotion> {
    return this.accounts.get<AssignedPromotion>(this.urls.clickElements, { loadingBar: true, params: { css } }).pipe(
      tap((answer) => (this.assignedPromotion = answer)),
      shareReplay(1),
    );
  }

  /** Marks the parts as the last answer has told, and lets them be pressed. */
  setUp(): void {
    this.document.body.classList.add('ipromo-initialized');
    this.forEachMarked((element, mark) => element.classList.add(mark));
    const selectors = this.imagePromotion?.clickable_elements ?? [];
    if (selectors.length === 0) {
      this.followPresses(this.promotion, () => this.signIn());
    }
    for (const selector of selectors) {
      this.followPresses(this.find(selector, this.root), () => this.takePart(selector));
    }
  }

  cleanUp(): void {
    this.forEachMarked((element, mark) => element.classList.remove(mark));
    this.cleanUp$.next();
  }

  private followPresses(element: Element | null, act: () => Observable<unknown> | Promise<unknown>): void {
    if (element) {
      fromEvent(element, 'click').pipe(switchMap(act), takeUntil(this.cleanUp$)).subscribe();
    }
  }

  /** For a user the list is empty when nothing is left to press. */
  private async signIn(): Promise<void> {
    if (!this.user.isLoggedIn.value) {
      await this.navigation.navigateToLogin();
    }
  }

  /** After a failure the next press tries again. */
  private takePart(selector: string): Observable<unknown> {
    return this.fetchAssignedPromotion(selector).pipe(
      switchMap(() => this.modalOutlet.replace('opt-in-notification')),
      catchError(() => EMPTY),
    );
  }

  private forEachMarked(act: (element: Element, mark: string) => void): void {
    for (const [list, mark] of MARKS) {
      for (const selector of this.imagePromotion?.[list] ?? []) {
        const element = this.find(selector, this.document);
        if (element) {
          act(element, mark);
        }
      }
    }
  }

  /** Selectors are written by hand, beside the picture. */
  private find(selector: string, root: ParentNode): Element | null {
    try {
      return root.querySelector(selector);
    } catch (error) {
      console.error(`the promotion's selector "${selector}" is none`, error);
      return null;
    }
  }
}
