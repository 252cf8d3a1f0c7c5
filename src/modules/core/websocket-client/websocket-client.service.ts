import { Injectable, inject } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SocketClient } from './socket-client';

/** Matches, markets and sports groups. */
@Injectable({ providedIn: 'root' })
export class WebsocketClient extends SocketClient {
  constructor() {
    super(inject(EnvironmentHelper).environment.gatewaysUrl.sportsBookWs2);
  }
}
