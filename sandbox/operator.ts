import { ContentFiles } from './content/content-files';
import { Sessions } from './user/sessions';

/** What one running operator knows: its services answer from it, the test controls change it. */
export class Operator {
  readonly sessions = new Sessions();
  readonly content = new ContentFiles();
  readonly unknownRequests: string[] = [];

  /** The app asked for something that no service answers: a fault of one of the two. */
  noteUnknown(request: string): void {
    this.unknownRequests.push(request);
    console.warn(`Unknown address: ${request}`);
  }
}
