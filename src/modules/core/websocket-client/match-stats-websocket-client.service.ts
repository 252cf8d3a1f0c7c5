/*
 * Gives match statistics their own socket, with the connection handling inherited from
 * SocketClient.
 */
import { Injectable } from '@angular/core';
import { SocketClient } from './socket-client';

/** The live statistics of matches. */
@Injectable({ providedIn: 'root' })
export class MatchStatsWebsocketClient extends SocketClient {
  constructor() {
    super('sportsBookMatchStatsWs2');
  }
}
