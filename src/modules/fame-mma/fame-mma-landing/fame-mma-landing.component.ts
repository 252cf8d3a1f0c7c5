import { ChangeDetectionStrategy, Component, computed, ElementRef, inject, input, viewChild } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { AssetsSrcDirective } from '@modules/shared/assets-src/assets-src.directive';
import { BodyClass } from '@modules/shared/directives/body-class';
import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { NavigationService } from '@modules/shared/services/navigation/navigation.service';
import { filter, fromEvent, map, take } from 'rxjs';
import { FameMMAContent, FameMMAFight } from './fame-mma-content';

/** How near to the top of the window the steps light up. */
const STEPS_REACHED = 200;

/** Presents a fight event: its fights, and the way to the first bet. */
@BodyClass(['fame-mma-body'], ['zozozozer'])
@BodyClass(['lp-mma'], ['korvanocom'])
@Component({
  selector: 'fame-mma-landing',
  imports: [AssetsSrcDirective, HtmlPipe, LoadStateComponent],
  templateUrl: './fame-mma-landing.component.html',
  styleUrls: ['../../shared/landing/landing.scss', './fame-mma-landing.component.scss'],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FameMMALandingComponent {
  /** Null when there is none, undefined while it loads. */
  readonly content = input.required<FameMMAContent | null | undefined>();

  protected readonly fights = computed((): FameMMAFight[] => entriesOf(this.content()?.sectionFightContent, isObject));

  private readonly navigation = inject(NavigationService);
  private readonly steps = viewChild<ElementRef<HTMLElement>>('steps');

  /** From the first time that the visitor comes to the steps. */
  protected readonly animate = toSignal(
    fromEvent(window, 'scroll', { passive: true }).pipe(
      filter(() => this.hasReachedSteps()),
      take(1),
      map(() => true),
    ),
    { initialValue: false },
  );

  protected openRegistration(): void {
    void this.navigation.navigateToRegister();
  }

  private hasReachedSteps(): boolean {
    const section = this.steps()?.nativeElement;
    return !!section && section.getBoundingClientRect().top <= STEPS_REACHED;
  }
}
