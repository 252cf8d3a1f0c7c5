import { RecommendationJson } from '@modules/shared/models/offer-json';
import { BetBook } from './betslips/bet-book';
import { StoredBetslips } from './betslips/stored-betslips';
import { ContentFiles } from './content/content-files';
import { PlannedAnswers } from './http/planned-answers';
import { RequestLog } from './http/request-log';
import { LivingWorld, WorldStart } from './living-world';
import { PaymentBook } from './payment/payment-book';
import { PaymentProvider } from './providers/payment-provider';
import type { ScheduledEvent } from './player-props/schedule';
import { Connections } from './sockets/connections';
import { Shop } from './shop/shop';
import { firstMachineSettings, firstSettings } from './system/settings';
import { Accounts } from './user/accounts';
import { Sessions } from './user/sessions';
import { WaitingSignIns } from './user/waiting-sign-ins';

/** What one running operator knows: its services answer from it, the test controls change it. */
export class Operator {
  readonly offer: LivingWorld;
  readonly bets: BetBook;
  readonly storedBetslips: StoredBetslips;
  readonly payments: PaymentBook;
  readonly accounts = new Accounts();
  readonly sessions = new Sessions();
  readonly shop = new Shop(this.accounts);
  readonly waitingSignIns = new WaitingSignIns();
  readonly paymentProvider = new PaymentProvider();
  readonly content: ContentFiles;
  readonly connections = new Connections();
  readonly requests = new RequestLog();
  readonly plannedAnswers = new PlannedAnswers();
  readonly unknownRequests: string[] = [];
  /** What a test recommends in place of the world's own. */
  recommendations?: readonly RecommendationJson[];
  /** The schedule of the player-props provider in place of its own. */
  playerPropsSchedule?: readonly ScheduledEvent[];
  settings = firstSettings;
  machineSettings = firstMachineSettings;
  remoteConfig: Readonly<Record<string, string>> = {};

  constructor(start: WorldStart) {
    this.offer = new LivingWorld(start);
    this.bets = new BetBook(this.offer, this.accounts);
    this.payments = new PaymentBook(this.offer);
    this.storedBetslips = new StoredBetslips(this.offer);
    this.content = new ContentFiles(this.offer);
  }

  /** The server's time. */
  time(): string {
    return new Date(this.offer.time).toISOString();
  }

  /** The app asked for something that no service answers: a fault of one of the two. */
  noteUnknown(request: string): void {
    this.unknownRequests.push(request);
    console.warn(`Unknown address: ${request}`);
  }

  /** Ends all websockets, and drops the ordered faults and the counted requests. */
  forgetVisitors(): void {
    this.connections.end();
    this.plannedAnswers.clear();
    this.requests.clear();
  }
}
