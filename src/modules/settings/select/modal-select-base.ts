/*
 * Waits for a request on the channel, keeps it for the template, opens the modal and later answers
 * with the select's name and the chosen index.
 */
import { AfterViewInit, DestroyRef, Directive, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { isDefined } from '@modules/shared/helpers/value-tests';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { filter } from 'rxjs';
import { EditProfileSelectService, SelectRequest } from './edit-profile-select.service';

/** The sheet that lists the options of the selects on its channel. */
@Directive()
export abstract class ModalSelectBase implements AfterViewInit {
  protected abstract readonly channel: EditProfileSelectService;
  protected readonly request = signal<SelectRequest | undefined>(undefined);
  private readonly modal = viewChild.required(ModalComponent);
  private readonly destroyRef = inject(DestroyRef);

  /**
   * Subscribing has to wait for the view: a request already on the channel arrives at once, and
   * the required modal can't be read earlier.
   */
  ngAfterViewInit(): void {
    const { showSelectSubject } = this.channel;
    showSelectSubject.pipe(filter(isDefined), takeUntilDestroyed(this.destroyRef)).subscribe((request) => {
      this.request.set(request);
      this.modal().show();
      // Otherwise a sheet created later would open with this old request. The filter drops the
      // undefined.
      showSelectSubject.next(undefined);
    });
  }

  protected onSelect(name: string, selectedOptionIndex: number): void {
    this.channel.updateSelectSubject.next({ name, selectedOptionIndex });
    void this.modal().close();
  }
}
