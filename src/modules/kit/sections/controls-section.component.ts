/*
 * Holds the state behind the samples of form controls: radio, select, date picker and slide list.
 * Two of the values live in form controls and two in signals, and nothing leaves the component.
 */
import { ChangeDetectionStrategy, Component, computed, signal } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { BfDatepickerComponent } from '@modules/shared/datepicker/bf-datepicker.component';
import { formatDate } from '@modules/shared/helpers/date';
import { SbHorizontalSlideListComponent } from '@modules/shared/sb-controls/sb-horizontal-slide-list.component';
import { SbRadioComponent } from '@modules/shared/sb-controls/sb-radio.component';
import { SbSelectComponent } from '@modules/shared/sb-controls/sb-select.component';
import { KitExampleComponent } from '../kit-example.component';

/**
 * The position in this list becomes the id of the group, so a new order changes the ids.
 */
const MARKET_GROUPS = ['principais', 'gols', 'escanteios', 'cartões', 'jogadores', 'intervalo', 'estatísticas'];

@Component({
  selector: 'controls-section',
  imports: [
    BfDatepickerComponent,
    KitExampleComponent,
    ReactiveFormsModule,
    SbHorizontalSlideListComponent,
    SbRadioComponent,
    SbSelectComponent,
  ],
  templateUrl: './controls-section.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ControlsSectionComponent {
  protected readonly format = new FormControl('decimal');
  /**
   * Null stands for no document chosen yet; otherwise the value is meant to be one of the keys
   * below.
   */
  protected readonly document = new FormControl<string | null>(null);
  protected readonly documents = [
    { key: 'rg', value: 'Carteira de identidade' },
    { key: 'cnh', value: 'Carteira de motorista' },
    { key: 'passport', value: 'Passaporte' },
  ];
  protected readonly day = signal<Date | undefined>(undefined);
  /**
   * Without a day `formatDate` gets an empty string, and an empty result becomes "nenhum".
   */
  protected readonly dayText = computed(() => formatDate(this.day() ?? '', 'dd/MM/yyyy') || 'nenhum');
  /**
   * "principais" gets the id 0 and "gols" 1.
   */
  protected readonly marketGroups = MARKET_GROUPS.map((name, id) => ({ id, name }));
  /**
   * Since 0 is a real id, test for undefined, not for a falsy value, to see whether a group is
   * selected.
   */
  protected readonly marketGroup = signal<number | undefined>(undefined);
}
