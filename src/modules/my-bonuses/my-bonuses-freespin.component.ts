/*
 * Puts the menu of the bonus lists above the queue of free spins, and sets that queue's page size
 * to 10.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { FreespinQueueComponent } from './freespin-queue.component';
import { MyBonusesMenuComponent } from './my-bonuses-menu.component';

@Component({
  selector: 'freespin',
  imports: [FreespinQueueComponent, MyBonusesMenuComponent],
  template: `
    <menu></menu>
    <freespin-queue [itemsPerPage]="10" />
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyBonusesFreespinComponent {}
