import { ChangeDetectionStrategy, Component, input } from '@angular/core';

/**
 * An icon in the colour of the text around it, as large as its font size. The style sheets know the drawings by the
 * element's attribute `name`; an unknown name keeps the place and draws nothing.
 */
@Component({
  selector: 'zvk-icon',
  template: '',
  host: { '[attr.name]': 'name()', 'aria-hidden': 'true' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ZvkIconComponent {
  readonly name = input.required<string | null | undefined>();
}
