/*
 * Joins a country and a typed number into one form value, and splits such a value again. The two
 * parts are kept as signals; typing or choosing a country changes one of them, and
 * updateInnerValue then builds the value and emits it. A value written by the form goes the other
 * way, through split.
 */
import { ChangeDetectionStrategy, Component, inject, input, output, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { take } from 'rxjs';
import { ValueAccessorBase } from '../value-accessor-base';
import { CountryItemComponent } from './country-item.component';
import { Country, findCountry, readDigits, searchCountries, splitTelephone } from './telephone-number';

/** So many digits hold any calling code and the beginning of a number. */
const WHOLE_NUMBER = 8;

/** A telephone number, typed without its calling code: that comes from the country, which is chosen in a list. */
@Component({
  selector: 'international-phone-input',
  imports: [CountryItemComponent, ModalComponent, ScrollIntoActiveVisibleDirective, ZvkIconComponent],
  templateUrl: './international-phone-input.component.html',
  styleUrl: './international-phone-input.component.scss',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InternationalPhoneInputComponent extends ValueAccessorBase {
  /** Also the id of the field, for its label. */
  readonly name = input.required<string>();
  readonly placeholder = input('');
  /** The user has changed the number, which comes with its calling code. */
  readonly changeEvent = output<string>();

  protected readonly selectedCountry = signal<Country | undefined>(undefined);
  protected readonly phoneNumber = signal('');
  /** Drawn while the list is open. */
  protected readonly filteredCountries = signal<readonly Country[] | undefined>(undefined);
  private readonly modal = viewChild.required(ModalComponent);

  constructor() {
    super();
    // The country of the user's address is only a first guess: if a written value or a choice has
    // set one before it arrives, that one stays.
    inject(UserQueries)
      .getUserCountryIP()
      .pipe(take(1), takeUntilDestroyed())
      .subscribe((prefix) => this.selectedCountry.update((country) => country ?? findCountry(prefix)));
  }

  override writeValue(value: unknown): void {
    super.writeValue(value);
    this.split(this.innerValue());
  }

  protected updatePhoneNumber(text: string): void {
    // A pasted '+55 11 90000' has nine digits and is split into br and 1190000. A shorter '+12'
    // stays as typed, since it could still become 1242, another country than the one for 1.
    const isWhole = text.trim().startsWith('+') && readDigits(text).length >= WHOLE_NUMBER;
    if (!isWhole || !this.split(text)) {
      this.phoneNumber.set(text);
    }
    this.updateInnerValue();
  }

  protected openList(): void {
    this.filteredCountries.set(searchCountries(''));
    this.modal().show();
  }

  protected onSearch(text: string): void {
    this.filteredCountries.set(searchCountries(text));
  }

  protected onCountryChange(country: Country): void {
    this.selectedCountry.set(country);
    // Without a number the value stays empty whatever the country, so there is no change to tell.
    if (this.phoneNumber()) {
      this.updateInnerValue();
    }
    void this.modal().close();
  }

  /**
   * Returns false and leaves both signals alone when no calling code fits.
   */
  private split(telephone: string): boolean {
    const parts = splitTelephone(telephone);
    if (parts) {
      this.selectedCountry.set(parts[0]);
      this.phoneNumber.set(parts[1]);
    }
    return !!parts;
  }

  private updateInnerValue(): void {
    // Only spaces are dropped; a hyphen stays in the value.
    const number = this.phoneNumber().replace(/\s/g, '');
    const code = this.selectedCountry()?.phoneCode;
    // A calling code alone is no number, so the value is empty until both parts are there.
    this.changeValue(code && number ? `+${code}${number}` : '');
    this.changeEvent.emit(this.innerValue());
  }
}
