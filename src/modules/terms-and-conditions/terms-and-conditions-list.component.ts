import {
  afterRenderEffect,
  ChangeDetectionStrategy,
  Component,
  DOCUMENT,
  inject,
  input,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, NavigationEnd, NavigationSkipped, Router } from '@angular/router';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { TermsSection } from './terms-section';

/** The sections of the terms. It brings the one that the address names to just below the header. */
@Component({
  selector: 'terms-and-conditions-list',
  imports: [HtmlPipe],
  template: `
    @for (section of termsAndConditions(); track section) {
      <section class="sb-text" translate="yes">
        <div class="terms-and-conditions-nav-item" [id]="section.id"></div>
        <h2>{{ section.title }}</h2>
        <div [innerHTML]="section.content | html"></div>
      </section>
    }
  `,
  styleUrl: './terms-and-conditions-list.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsListComponent {
  readonly termsAndConditions = input.required<readonly TermsSection[]>();

  private readonly document = inject(DOCUMENT);
  private readonly route = inject(ActivatedRoute);
  /** The page stays where it is when a dialog opens or closes above it, and when the terms come anew. */
  private shownFragment: string | null = null;

  constructor() {
    afterRenderEffect(() => {
      if (this.termsAndConditions().length > 0) {
        untracked(() => this.scrollToFragment());
      }
    });
    inject(Router)
      .events.pipe(takeUntilDestroyed())
      .subscribe((event) => {
        if (event instanceof NavigationSkipped) {
          // The same section was chosen again.
          this.shownFragment = null;
        }
        if (event instanceof NavigationEnd || event instanceof NavigationSkipped) {
          this.scrollToFragment();
        }
      });
  }

  private scrollToFragment(): void {
    const { fragment } = this.route.snapshot;
    const section = fragment && fragment !== this.shownFragment ? this.document.getElementById(fragment) : null;
    section?.scrollIntoView({ behavior: 'instant' });
    if (section || !fragment) {
      this.shownFragment = fragment;
    }
  }
}
