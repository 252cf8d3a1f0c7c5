import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ModalComponent } from '../modal/modal.component';

/** Stands where a dialog will be: the name of its route, and the way out. */
@Component({
  selector: 'dialog-placeholder',
  imports: [ModalComponent],
  templateUrl: './dialog-placeholder.component.html',
  changeDetection: ChangeDetectionStrategy.Default,
})
export class DialogPlaceholderComponent {
  protected readonly name = inject(ActivatedRoute).snapshot.routeConfig?.path;
}
