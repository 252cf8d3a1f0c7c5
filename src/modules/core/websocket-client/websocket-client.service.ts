import { Injectable } from '@angular/core';
import { SocketClient } from './socket-client';

/** Matches, markets and sports groups. */
@Injectable({ providedIn: 'root' })
export class WebsocketClient extends SocketClient {
  constructor() {
    super('sportsBookWs2');
  }
}
