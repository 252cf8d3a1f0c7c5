/*
 * Lists the sections as links that change only the fragment of the address. The scrolling isn't
 * done here: TermsAndConditionsListComponent listens to the router and brings the section into
 * view.
 */
import { ChangeDetectionStrategy, Component, input, signal } from '@angular/core';
import { RouterLink } from '@angular/router';
import { QuestionEntryComponent } from '@modules/shared/question-entry/question-entry.component';
import { TermsSection } from './terms-section';

/** The list of the sections, at hand wherever the reader is. */
@Component({
  selector: 'terms-and-conditions-nav',
  imports: [QuestionEntryComponent, RouterLink],
  template: `
    <question-entry question="Navegação adicional" [(isOpen)]="isOpen">
      <ol>
        @for (section of termsAndConditions(); track $index) {
          <li [class.is-current]="$index === currentIndex()">
            <a class="text-link" routerLink="." [fragment]="section.id" (click)="onClick($index)">{{
              section.title
            }}</a>
          </li>
        }
      </ol>
    </question-entry>
  `,
  styleUrl: './terms-and-conditions-nav.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TermsAndConditionsNavComponent {
  readonly termsAndConditions = input.required<readonly TermsSection[]>();

  protected readonly isOpen = signal(false);
  /**
   * The position last clicked, not what the address names: a page opened with a fragment has no
   * entry marked until the first click.
   */
  protected readonly currentIndex = signal<number | undefined>(undefined);

  protected onClick(index: number): void {
    this.currentIndex.set(index);
    // The same signal is bound both ways to the question entry, so this folds the list away.
    this.isOpen.set(false);
  }
}
