import { ChangeDetectionStrategy, Component, input, output } from '@angular/core';
import { CenterElementDirective } from '@modules/shared/directives/center-element.directive';
import { ScrollIntoActiveVisibleDirective } from '@modules/shared/directives/scroll-into-active-visible.directive';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** What a tab needs to know, in both generations of the offer. */
export interface Discipline {
  readonly id: number;
  readonly name: string;
  /** Names the icon. */
  readonly label: string;
}

/** A tab for each discipline; what is put into the element stands before them. The list below keeps the choice. */
@Component({
  selector: 'disciplines-tabs',
  imports: [CenterElementDirective, ScrollIntoActiveVisibleDirective, ZvkIconComponent],
  template: `
    @if (disciplines(); as disciplines) {
      <div #strip class="disciplines-tabs">
        <ng-content />
        @for (discipline of disciplines; track discipline.id) {
          @let isActive = discipline.id === activeDiscipline()?.id;
          <button
            type="button"
            class="disciplines-tabs__entry icon-state-toggle"
            [class.is-active]="isActive"
            [attr.aria-pressed]="isActive"
            [scrollIntoVisibleWhenActive]="isActive"
            [centerElement]="{ containerRef: strip }"
            (click)="activeDisciplineChange.emit(discipline)"
          >
            <zvk-icon [name]="discipline.label" />
            <span class="disciplines-tabs__name">{{ discipline.name }}</span>
          </button>
        }
      </div>
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DisciplinesTabsComponent<Entry extends Discipline> {
  readonly disciplines = input<readonly Entry[] | null>();
  readonly activeDiscipline = input<Entry | null>();
  readonly activeDisciplineChange = output<Entry>();
}
