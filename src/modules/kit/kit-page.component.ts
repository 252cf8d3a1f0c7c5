import { AsyncPipe, NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { kitSections } from './kit-sections';

/** Every piece that the screens are made of, in all its states. Only developers get to see it. */
@Component({
  selector: 'kit-page',
  imports: [AsyncPipe, NgComponentOutlet],
  template: `
    @for (section of sections; track section.title) {
      <section [attr.aria-label]="section.title">
        <h2>{{ section.title }}</h2>
        <ng-container *ngComponentOutlet="section.component | async" />
      </section>
    }
  `,
  styleUrl: './kit-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class KitPageComponent {
  protected readonly sections = kitSections.map(({ title, load }) => ({ title, component: load() }));
}
