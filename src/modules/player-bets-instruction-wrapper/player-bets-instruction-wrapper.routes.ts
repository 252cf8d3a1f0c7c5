/*
 * Shows the instruction page at the bare path; its route data names the text to load and asks for
 * hidden columns in headless mode.
 */
import { StaticsStandardKey } from '@modules/shared/enums/statics-standard-key.enum';
import { AppRoutes } from '@modules/shared/routing/app-route';
import { PlayerBetsInstructionWrapperComponent } from './player-bets-instruction-wrapper.component';

export const playerBetsInstructionWrapperRoutes: AppRoutes = [
  {
    path: '',
    component: PlayerBetsInstructionWrapperComponent,
    data: { hideColumnsOnHeadless: true, staticsStandardKey: StaticsStandardKey.playerBetsInstruction },
  },
];
