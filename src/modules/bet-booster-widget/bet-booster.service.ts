import { DOCUMENT, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { RateService } from '@modules/core/api/rate/rate.service';
import { hashString } from '@modules/shared/helpers/hash-string';
import { languageTag } from '@modules/shared/helpers/map-lang';
import { createScript } from '@modules/shared/services/scripts/create-script';
import { UserQueries } from '@modules/shared/user/user-queries';
import { map } from 'rxjs';

const SCRIPT_ID = 'bet-booster-script';

/** What the provider's widget of boosted odds gets on every page: its script, and what it has to know of the visitor. */
@Injectable({ providedIn: 'root' })
export class BetBoosterService {
  private readonly document = inject(DOCUMENT);
  private readonly edition = inject(EnvironmentHelper);

  readonly apiKey = this.edition.environment.betBoosterKeys[this.edition.config.brand];
  readonly lang = languageTag(this.edition.config.locale);
  readonly oddsFormat = toSignal(inject(RateService).type, { requireSync: true });
  /** The provider tells users apart without learning their names. */
  readonly userId = toSignal(
    inject(UserQueries)
      .getUserInfoData()
      .pipe(map((info) => (info?.login ? hashString(info.login) : undefined))),
  );

  /** Once for all widgets of a page. One that didn't come is asked for by the next widget. */
  loadScript(): void {
    if (this.document.getElementById(SCRIPT_ID)) {
      return;
    }
    const script = createScript(this.document, this.edition.environment.providerScripts.betBooster);
    if (script) {
      script.id = SCRIPT_ID;
      script.defer = true;
      script.onerror = () => script.remove();
      this.document.body.append(script);
    }
  }
}
