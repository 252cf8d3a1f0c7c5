import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * An icon in the colour of the text around it. The style sheets know the images by the element's attribute `name`;
 * an unknown name keeps the place and draws nothing.
 */
@Component({
  selector: 'zvk-icon',
  template: '',
  styles: ':host { --i: linear-gradient(transparent, transparent); }',
  host: { '[attr.name]': 'name()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ZvkIconComponent {
  readonly name = input.required<string | null | undefined>();
}
