/*
 * Draws ready-made sections in the order in which they come. A section's name is its track key,
 * its CSS class and the prefix of its list's class, so names must not repeat within the input.
 * Texts go through `innerHTML`, which Angular sanitizes, and a missing subheading or text leaves
 * its element out. Boxes count from one with at least two digits: the first of four reads 01/04.
 */
import { DecimalPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { WelcomeSection } from './welcome-offer';

/** The sections of a welcome offer, each with its numbered boxes. */
@Component({
  selector: 'welcome-sections',
  imports: [DecimalPipe],
  template: `
    @for (section of sections(); track section.name) {
      <section [class]="section.name">
        <h2 class="sb-headline">
          <span class="sb-headline__title section-header" [innerHTML]="section.heading"></span>
        </h2>
        @if (section.subheading; as subheading) {
          <p class="sb-text section-subheader" [innerHTML]="subheading"></p>
        }
        <ol [class]="section.name + '-content box-wrapper'">
          @for (box of section.boxes; track $index; let count = $count) {
            <li class="sb-text row box">
              <span class="row__number box-number">
                <span>{{ $index + 1 | number: '2.0-0' }}</span>/{{ count | number: '2.0-0' }}
              </span>
              <h3 class="row__title box-title" [innerHTML]="box.boxTitle"></h3>
              <div class="row__text box-desc" [innerHTML]="box.boxContent"></div>
            </li>
          }
        </ol>
        @if (section.text; as text) {
          <div class="sb-text section-text" [innerHTML]="text"></div>
        }
      </section>
    }
  `,
  styleUrl: '../shared/landing/landing.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class WelcomeSectionsComponent {
  /**
   * An empty list draws nothing, while leaving out the binding is a compile error.
   */
  readonly sections = input.required<readonly WelcomeSection[]>();
}
