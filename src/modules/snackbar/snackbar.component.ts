import { ChangeDetectionStrategy, Component } from '@angular/core';

@Component({
  selector: 'snackbar',
  template: '',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SnackbarComponent {}
