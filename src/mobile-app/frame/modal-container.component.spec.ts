/*
 * Checks both ways into the container: the walk through the dialogs already listed when it starts,
 * and the stream of later additions. Made-up element names serve as labels, so the final list
 * shows at once which frames were moved, in what order, and that none came in twice.
 */
import { TestBed } from '@angular/core/testing';
import { ModalComponent } from '@modules/shared/modal/modal.component';
import { ModalService } from '@modules/shared/modal/modal.service';
import { ModalContainerComponent } from './modal-container.component';

it('takes in the dialogs that ask for it, whether they came before or after', () => {
  const modals = TestBed.inject(ModalService);
  const open = (name: string, moveToModalContainer: boolean): void => {
    const nativeElement = document.createElement(name);
    // The container reads just these two fields, so a bare object stands for the dialog component.
    const data = { moveToModalContainer, element: { nativeElement } } as unknown as ModalComponent;
    modals.add({ component: ModalComponent, data });
  };

  open('early-dialog', true);
  open('dialog-that-stays', false);
  const container = TestBed.createComponent(ModalContainerComponent);
  container.detectChanges();
  open('late-dialog', true);
  open('dialog-that-stays', false);

  const children: HTMLCollection = container.nativeElement.firstElementChild.children;
  expect(Array.from(children, ({ localName }) => localName)).toEqual(['early-dialog', 'late-dialog']);
});
