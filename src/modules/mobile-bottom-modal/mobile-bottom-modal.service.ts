import { Injectable, Type } from '@angular/core';
import { Observable, Subject } from 'rxjs';

/** What the bottom sheet can show. Its data are plain properties, because the sheet writes into them. */
export interface BottomModalContent {
  /** The sheet is emptied when this emits. */
  readonly closeModal$: Observable<unknown>;
}

export interface MobileBottomModalProjection<Content extends BottomModalContent = BottomModalContent> {
  readonly component: Type<Content>;
  readonly inputs?: Partial<Content>;
}

/** Shows a component in the sheet at the bottom of the app's frame. */
@Injectable({ providedIn: 'root' })
export class MobileBottomModalService {
  private readonly projectModal$ = new Subject<MobileBottomModalProjection>();

  projectModal<Content extends BottomModalContent>(component: Type<Content>, inputs?: Partial<Content>): void {
    this.projectModal$.next({ component, inputs });
  }

  getProjectModal(): Observable<MobileBottomModalProjection> {
    return this.projectModal$.asObservable();
  }
}
