/*
 * Shows a country in a small line, for a list or a field. The flag's file is named after the
 * two-letter prefix, so a new country needs an image of that name.
 */
import { ChangeDetectionStrategy, Component, input } from '@angular/core';
import { Country } from './telephone-number';

/** A country's flag, name and calling code. */
@Component({
  selector: 'country-item',
  template: `
    <img [src]="'assets/flags/' + country().prefix + '.webp'" alt="" loading="lazy" width="20" height="15" />
    @if (!hideCountryDescription()) {
      <span class="title">{{ country().name }}</span>
    }
    <span>+{{ country().phoneCode }}</span>
  `,
  styleUrl: './country-item.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryItemComponent {
  readonly country = input.required<Country>();
  /**
   * Leaves out the name alone.
   */
  readonly hideCountryDescription = input(false);
}
