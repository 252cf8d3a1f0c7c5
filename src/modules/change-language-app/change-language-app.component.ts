/*
 * Turns the language codes of the country service, or the configured ones until those arrive, into
 * the links of a drop-down. The codes live in one signal, from which both the visibility of the
 * switcher and the list of other languages are computed. Each code is described by
 * describeLanguage and gets an address that depends on the kind of app and, outside the flag-only
 * kinds, on whether a browser or a phone app runs it. Whether the list is open is separate state,
 * which a click outside or the Escape key resets.
 */
import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { getLanguageCodes } from '@modules/user-country/available-languages';
import { UserCountryService } from '@modules/user-country/user-country.service';
import { filter, map } from 'rxjs';
import { describeLanguage, getLanguagePath, LanguageOption, Surroundings } from './language-options';

/** Leads to the operator's site in another language; the running app keeps its own. */
@Component({
  selector: 'change-language-app',
  imports: [AssetsSrcDirective, ZvkIconComponent],
  templateUrl: './change-language-app.component.html',
  styleUrl: './change-language-app.component.scss',
  host: { '(document:click)': 'closeFromOutside($event)', '(keydown.escape)': 'isActive.set(false)' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ChangeLanguageAppComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly config = inject(EnvironmentHelper).config;

  /**
   * Decides the form of the address too: in these apps getAddress never looks at the surroundings.
   */
  protected readonly hasFlagsOnly = ['web', 'authorization-bar'].includes(this.config.app);
  protected readonly isActive = signal(false);

  /**
   * Starting from the configured codes gives the switcher something to show at once. Answers
   * without a defined list are filtered out, so they leave the previous codes in place.
   */
  private readonly languages = toSignal(
    inject(UserCountryService).userCountry().pipe(map(getLanguageCodes), filter(isDefined)),
    { initialValue: this.config.langs },
  );

  /**
   * The current language counts here, so one code alone hides the switcher. The count is taken
   * before codes without an address are dropped.
   */
  protected readonly isShown = computed(() => this.languages().length > 1);
  protected readonly currentLanguage = describeLanguage(this.config.locale, this.config);
  /**
   * The address is worked out before the last filter, since a code without a page in these
   * surroundings can only be recognised by its missing address. On iOS, for instance, en stays and
   * fr goes.
   */
  protected readonly otherLanguages = computed(() =>
    this.languages()
      .filter((code) => code !== this.config.locale)
      .map((code) => ({ ...describeLanguage(code, this.config), address: this.getAddress(code) }))
      .filter(({ address }) => address),
  );

  /**
   * The listener sits on the document and so hears clicks within the component as well; those must
   * not close the list.
   */
  protected closeFromOutside({ target }: Event): void {
    if (target instanceof Node && !this.element.contains(target)) {
      this.isActive.set(false);
    }
  }

  protected getPicture({ flag }: LanguageOption): string {
    return flag ? `/img/icons/sports/${flag}.png` : '';
  }

  private getAddress(code: string): string | undefined {
    if (this.hasFlagsOnly) {
      return `/${code}`;
    }
    const path = getLanguagePath(code, this.getSurroundings());
    return path && this.environment.baseUrl.mobile + path;
  }

  /**
   * The narrower question about iOS comes first, so that a phone app for which both answers are
   * true counts as iOS.
   */
  private getSurroundings(): Surroundings {
    return MobileGuardService.isMobileAppIOS() ? 'ios' : MobileGuardService.isMobileApp() ? 'android' : 'browser';
  }
}
