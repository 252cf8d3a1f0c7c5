/*
 * Turns the data of the active route into what a page template binds to. The text key found there
 * goes through the loader, which asks the repository for the page's content. The additional
 * components are read from the same route data, and the login state comes from the user queries.
 */
import { inject, Injectable } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { Loader } from '@modules/core/loading/loader';
import { CmsHeadlessStaticsRepository } from '@modules/shared/services/cms/statics/cms-headless-statics-repository.service';
import { CmsStaticsConfigurableKind } from '@modules/shared/services/cms/statics/cms-statics-configurable-kind.enum';
import { UserQueries } from '@modules/shared/user/user-queries';
import { distinctUntilChanged, map, Observable } from 'rxjs';
import { StaticsAdditionalComponentKind } from '../statics-configurable-standard/statics-additional-component-kind.enum';

/**
 * What an information page shows, by the data of the route that shows it. A component that draws such a page provides
 * it together with a `Loader`.
 */
@Injectable()
export class StaticsConfigurableStandardViewUi {
  private readonly repository = inject(CmsHeadlessStaticsRepository);
  private readonly loader = inject(Loader);
  private readonly route = inject(ActivatedRoute);

  readonly staticsStandardKey$ = this.getRouteData<string>('staticsStandardKey');
  readonly staticsAdditionalTopComponent$ = this.getRouteData<StaticsAdditionalComponentKind | undefined>(
    'staticsAdditionalTopComponent',
  );
  readonly staticsAdditionalBottomComponent$ = this.getRouteData<StaticsAdditionalComponentKind | undefined>(
    'staticsAdditionalBottomComponent',
  );
  /**
   * Fields are set in the order they are written, so the repository, the loader, the route and the
   * key stream have to stay above this one.
   */
  readonly cmsStaticsConfigurableStandard$ = this.loader.follow(
    (key) => this.repository.getStaticsConfigurableStandard(key),
    this.staticsStandardKey$,
  );
  readonly isLoggedIn$ = inject(UserQueries).isLoggedIn.asObservable();

  readonly CmsStaticsConfigurableKind = CmsStaticsConfigurableKind;
  readonly StaticsAdditionalComponentKind = StaticsAdditionalComponentKind;

  /**
   * The cast is not checked: a route without the key gives undefined. Route data can be emitted
   * again with the same value, and distinctUntilChanged keeps such repeats from those who listen.
   */
  private getRouteData<Value>(key: string): Observable<Value> {
    return this.route.data.pipe(
      map((data) => data[key] as Value),
      distinctUntilChanged(),
    );
  }
}
