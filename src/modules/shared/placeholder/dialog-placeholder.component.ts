import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { ModalOutletService } from '../services/navigation/modal-outlet.service';

/** Stands where a dialog will be: the name of its route, and the way out. */
@Component({
  selector: 'dialog-placeholder',
  templateUrl: './dialog-placeholder.component.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class DialogPlaceholderComponent {
  protected readonly name = inject(ActivatedRoute).snapshot.routeConfig?.path;
  private readonly modalOutlet = inject(ModalOutletService);

  protected close(): void {
    void this.modalOutlet.close({ queryParamsHandling: 'preserve' });
  }
}
