/*
 * Offers a toggle for each kind of picture that the match's store reports as present. The buttons
 * and their pressed state both come from the store's pictures, and a click only calls toggle
 * there, so nothing is kept here. As one selected type is compared with each button, no more than
 * one is pressed.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { VisualizationType } from '@modules/shared/enums/visualization-type.enum';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { SingleMatchStore } from '@modules/single-match-view/single-match-store';

/** A button for each picture that the match has. Pressed again it takes the picture away. */
@Component({
  selector: 'picture-buttons',
  imports: [ZvkIconComponent],
  template: `
    @for (button of buttons(); track button.type) {
      @let isActive = pictures.selected() === button.type;
      <button
        type="button"
        class="btn-icon icon-state-toggle"
        [attr.aria-label]="button.label"
        [attr.aria-pressed]="isActive"
        [class.is-active]="isActive"
        (click)="pictures.toggle(button.type)"
      >
        <zvk-icon [name]="button.icon" />
      </button>
    }
  `,
  styles: ':host { display: contents; }',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PictureButtonsComponent {
  protected readonly pictures = inject(SingleMatchStore).pictures;

  /**
   * The order here is the order on screen. A match with a TV stream and a video but no statistics
   * gets 'TV' and 'Vídeo'; one without pictures gets an empty list and no buttons. The type is the
   * key in the template, so it must not occur twice.
   */
  protected readonly buttons = computed(() =>
    [
      { isThere: this.pictures.hasTvStream(), icon: 'tv', label: 'TV', type: VisualizationType.tvStream },
      {
        isThere: this.pictures.hasStatistics(),
        icon: 'vizu',
        label: 'Estatísticas',
        type: VisualizationType.statscore,
      },
      { isThere: this.pictures.hasVideo(), icon: 'twitch', label: 'Vídeo', type: VisualizationType.video },
    ].filter(({ isThere }) => isThere),
  );
}
