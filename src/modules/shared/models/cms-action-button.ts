import { cmsButtonHelper } from './cms-button-helper';
import { CmsButtonJson } from './cms-json';
import { recordsFromJson } from './records-from-json';

export interface CmsOptinSettings {
  readonly cssSelector: string;
  /** Not a number when the content names none. */
  readonly id: number;
}

/** A button that an editor has placed in some content. */
export class CmsActionButton {
  constructor(
    readonly title: string | undefined,
    readonly isActive: boolean | undefined,
    /** Whether it is for signed-in users only, or for signed-out ones only; for everybody when missing. */
    readonly forLoggedIn: boolean | undefined,
    readonly optinSettings: CmsOptinSettings | undefined,
    readonly routerLink: string | undefined,
    readonly routerFragment: string | undefined,
  ) {}

  static fromJson(json: CmsButtonJson): CmsActionButton {
    const { routerLink, routerFragment } = cmsButtonHelper(json);
    return new CmsActionButton(
      json.label,
      json.isActive,
      json.state === 'logged-in' ? true : json.state === 'logged-out' ? false : undefined,
      json.type === 'optin' ? { cssSelector: String(json.payload ?? ''), id: Number(json.payload) } : undefined,
      routerLink,
      routerFragment,
    );
  }

  static fromJsonArray(list: readonly CmsButtonJson[]): CmsActionButton[] {
    return recordsFromJson(list, CmsActionButton.fromJson);
  }
}
