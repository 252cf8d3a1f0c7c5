import { ChangeDetectionStrategy, Component, inject, signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { SeoService } from '@modules/seo/seo.service';
import { MobileGuardService } from '@modules/shared/device/mobile-guard.service';
import { isObject } from '@modules/shared/helpers/pure-utils';
import { catchToEmpty, filterNavigationEnd } from '@modules/shared/helpers/stream-operators';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { combineLatest, EMPTY, filter, map, Observable, startWith } from 'rxjs';
import { buildFooterContent, FooterContent } from './footer-content';

/** The editors' text below each page. It is long, so it starts shortened. */
@Component({
  selector: 'app-footer',
  template: `
    @if (footer(); as footer) {
      <footer class="seo-block seo-block--outside">
        <div
          class="seo-block__content sb-text sb-text--small"
          [class.collapsed]="collapsed()"
          [innerHTML]="footer"
        ></div>
        <button
          type="button"
          class="btn seo-block-btn seo-block-btn--more"
          [class.collapsed]="collapsed()"
          [attr.aria-expanded]="!collapsed()"
          (click)="onToggle()"
        >
          {{ collapsed() ? 'Ver mais' : 'Mostrar menos' }}
        </button>
      </footer>
    }
  `,
  styleUrl: './app-footer.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppFooterComponent {
  private readonly router = inject(Router);
  private readonly cms = inject(CmsService);
  private readonly seo = inject(SeoService);
  /**
   * Chosen once, when the component is made. It has to stand above `footer`, whose initialiser
   * already reads it through `fetchFooterContent`.
   */
  private readonly footerConfig =
    inject(EnvironmentHelper).environment.customFooter[inject(MobileGuardService).isMobile ? 'mobile' : 'web'];

  protected readonly collapsed = signal(true);
  /**
   * Undefined until all three sources have given a value, because `combineLatest` waits for the
   * slowest.
   */
  protected readonly footer = toSignal(
    combineLatest([this.getAddress(), this.fetchFooterContent(), this.seo.customFooterHidden$]).pipe(
      map(([address, content, isHidden]) => buildFooterContent(this.footerConfig, content, address, isHidden)),
    ),
  );

  protected onToggle(): void {
    // Nothing else sets this signal, so a text once opened stays open when the next page brings
    // another.
    this.collapsed.update((collapsed) => !collapsed);
  }

  /** Of the shown page; nothing before the first one. */
  private getAddress(): Observable<string> {
    const next$ = this.router.events.pipe(
      filterNavigationEnd,
      map(({ urlAfterRedirects }) => urlAfterRedirects),
    );
    // The component may be made after the first navigation has ended, and that event isn't
    // repeated. The present address then stands in for it.
    return this.router.navigated ? next$.pipe(startWith(this.router.url)) : next$;
  }

  private fetchFooterContent(): Observable<FooterContent> {
    // Without routes no text could be chosen, so the file isn't asked for. `EMPTY` gives no value,
    // and `footer` therefore stays undefined.
    return this.footerConfig.routes.length > 0
      ? this.cms.getCustomFooter().pipe(catchToEmpty(), filter(isObject))
      : EMPTY;
  }
}
