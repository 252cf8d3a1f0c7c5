/*
 * Lists betting shops from a content file and shows a chosen one on the map. The file is read into
 * localList, from which searchList is derived by city text or province. The two searches exclude
 * each other: setting one empties the other. A choice in the list is remembered in selected and
 * passed on to the map.
 */
import { ChangeDetectionStrategy, Component, computed, inject, signal, viewChild } from '@angular/core';
import { EnvironmentHelper } from '@environments/environment-helper';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { deepEqual } from '@modules/shared/helpers/pure-utils';
import { SbSelectComponent } from '@modules/shared/sb-controls/sb-select.component';
import { provinceList } from './provinces';
import { CityEntry, filterLocations, readLocations, StreetEntry } from './shop-location';
import { ShopsMapComponent } from './shops-map.component';

/** The operator's betting shops: on a map, and by city or province. */
@BodyClass(['lp-locations'])
@Component({
  selector: 'kr-locations-page',
  imports: [LoadStateComponent, SbSelectComponent, ShopsMapComponent],
  templateUrl: './kr-locations-page.component.html',
  styleUrl: './kr-locations-page.component.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class KrLocationsPageComponent {
  private readonly environment = inject(EnvironmentHelper).environment;
  private readonly map = viewChild(ShopsMapComponent);
  private readonly provinceSelect = viewChild(SbSelectComponent);
  private readonly file = injectContentFile((cms) => cms.getKRLocalList(), readLocations);

  protected readonly companyAddress = this.environment.companyAddress;
  /**
   * Joined without a slash, so the base address has to end with one.
   */
  protected readonly complaintForm = `${this.environment.baseUrl.web}images/uploads/press/reklamacja.pdf`;
  protected readonly provinces = [{ value: '', label: 'Províncias' }, ...provinceList];

  /** A file that comes anew with the same shops changes nothing. */
  protected readonly localList = computed(() => this.file(), { equal: deepEqual });
  protected readonly searchedCity = signal('');
  protected readonly searchedProvince = signal('');
  /**
   * Works on an empty list until the file has arrived, and is computed again when the shops or
   * either search term change.
   */
  protected readonly searchList = computed(() =>
    filterLocations(this.localList() ?? [], this.searchedCity(), this.searchedProvince()),
  );
  /** The entry of the list that the map shows. */
  protected readonly selected = signal<CityEntry | StreetEntry | undefined>(undefined);

  protected onSearch(text: string): void {
    // The select is cleared first, so anything it reports at once is overwritten by the two lines
    // below.
    this.provinceSelect()?.clearSelect();
    this.searchedProvince.set('');
    this.searchedCity.set(text);
  }

  /** Without a province the choice has only been taken back. */
  protected onProvinceSelect(province: unknown): void {
    // An empty string is still a string: it passes this check, empties the city search and leaves
    // no province set.
    if (typeof province === 'string') {
      this.searchedCity.set('');
      this.searchedProvince.set(province);
    }
  }

  protected onSelect(city: CityEntry, street?: StreetEntry): void {
    // The street is the narrower choice and wins when given, while the map below receives the city
    // in both cases. If the map is not rendered, the choice is still kept.
    this.selected.set(street ?? city);
    this.map()?.show(city, street);
  }
}
