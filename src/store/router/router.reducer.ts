import { createAction, createReducer, on, props } from '@ngrx/store';
import { RouterState, initialRouterState } from './router-state';

/** The store's slice "router". */
export interface RouterSlice {
  readonly state: RouterState;
  /** The number of the navigation that the state comes from. */
  readonly navigationId?: number;
}

export const routesRecognized = createAction('[Router] Routes recognized', props<Required<RouterSlice>>());

export const routerReducer = createReducer<RouterSlice>(
  { state: initialRouterState },
  on(routesRecognized, (_, { state, navigationId }) => ({ state, navigationId })),
);
