import { ChangeDetectionStrategy, Component } from '@angular/core';
import { KitPiecesComponent } from './kit-pieces.component';
import { kitSections } from './kit-sections';

/** Every piece that the screens are made of, in all its states. Only developers get to see it. */
@Component({
  selector: 'kit-page',
  imports: [KitPiecesComponent],
  template: `
    @for (section of sections; track section.title) {
      <section [attr.aria-label]="section.title">
        <h2>{{ section.title }}</h2>
        <kit-pieces [load]="section.load" />
      </section>
    }
  `,
  styleUrl: './kit-page.component.scss',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class KitPageComponent {
  protected readonly sections = kitSections;
}
