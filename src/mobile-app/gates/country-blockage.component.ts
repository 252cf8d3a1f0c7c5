import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'country-blockage',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class CountryBlockageComponent {}
