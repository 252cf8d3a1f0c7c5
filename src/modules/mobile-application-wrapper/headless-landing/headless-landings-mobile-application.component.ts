/*
 * Brings together what the landing template needs: the content and its state from
 * LandingsMobileApplicationUi, the installation offer from PwaService, and the icons and elements
 * for the scroll effects. The class makes no decisions of its own; it exposes services, lists and
 * element queries as members. The template renders the icons from the name lists, and the queries
 * then hand over the rendered elements.
 */
import { NgTemplateOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, inject, viewChildren } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { PwaService } from '@modules/pwa/pwa.service';
import { navigateToExternalUrl } from '@modules/shared/helpers/navigate-to-external-url';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { LandingsMobileApplicationUi } from './landings-mobile-application.ui';
import { LpMobileApplicationParallaxScrollDirective } from './lp-mobile-application-parallax-scroll.directive';
import { MarkElementWithIdDirective } from './mark-element-with-id.directive';
import { OpacityParallaxScrollDirective } from './opacity-parallax-scroll.directive';
import { ScrollToSectionByIdDirective } from './scroll-to-section-by-id.directive';

/** How to install the app on this device, from the headless content service. */
@Component({
  selector: 'headless-landings-mobile-application',
  imports: [
    LoadStateComponent,
    LpMobileApplicationParallaxScrollDirective,
    MarkElementWithIdDirective,
    NgTemplateOutlet,
    OpacityParallaxScrollDirective,
    ScrollToSectionByIdDirective,
    ZvkIconComponent,
  ],
  templateUrl: './headless-landings-mobile-application.component.html',
  styleUrls: ['../../shared/landing/landing.scss', './headless-landings-mobile-application.component.scss'],
  providers: [LandingsMobileApplicationUi, Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HeadlessLandingsMobileApplicationComponent {
  /**
   * Provided by the component itself along with Loader, so each landing page has its own and they
   * go when it goes.
   */
  protected readonly ui = inject(LandingsMobileApplicationUi);
  protected readonly pwa = inject(PwaService);
  /**
   * Undefined until pwaAvailable$ gives its first value, as no initial one is set. The
   * subscription ends with the component.
   */
  protected readonly canInstall = toSignal(this.pwa.pwaAvailable$);
  /**
   * Kept as a member because a template can't call an imported function directly.
   */
  protected readonly navigateToExternalUrl = navigateToExternalUrl;

  /** What stands around the phone, by the names of their icons. */
  protected readonly bigSports = ['volleyball', 'football', 'basketball', 'counter-strike-go'];
  /**
   * The names have to be ones that the icon set knows.
   */
  protected readonly smallSports = [
    'baseball',
    'tennis',
    'badminton',
    'ice-hockey',
    'boxing',
    'darts',
    'american-football',
  ];
  /**
   * For a reference on a component the query would give its instance; read asks for the host
   * element, which can be moved and styled. The list is empty until the view has been rendered.
   */
  protected readonly bigIcons = viewChildren<unknown, ElementRef<HTMLElement>>('bigIcon', { read: ElementRef });
  protected readonly smallIcons = viewChildren<unknown, ElementRef<HTMLElement>>('smallIcon', { read: ElementRef });
  /**
   * Collects the elements that the template marks as phone, apart from the two icon queries above.
   */
  protected readonly backgroundIcons = viewChildren<unknown, ElementRef<HTMLElement>>('phone', { read: ElementRef });
}
