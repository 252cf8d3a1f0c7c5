import { Injectable, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SocketClient } from './socket-client';

/** The live statistics of matches. */
@Injectable({ providedIn: 'root' })
export class MatchStatsWebsocketClient extends SocketClient {
  constructor() {
    super(inject(EnvironmentHelper).environment.gatewaysUrl.sportsBookMatchStatsWs2);
  }
}
