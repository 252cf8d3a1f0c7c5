import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({ selector: 'modal-container', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
export class ModalContainerComponent {}
