/*
 * Puts the form's language control on the channel of LanguageSelectService. The inherited code
 * sends the request and takes the answer there, so only the list that injects the same service
 * responds.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { LanguageSelectService } from './language-select.service';
import { SelectMobileBase } from './select-mobile-base';

@Component({
  selector: 'language-select-mobile',
  imports: [ZvkIconComponent],
  templateUrl: './select-mobile.html',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class LanguageSelectMobileComponent extends SelectMobileBase {
  protected readonly channel = inject(LanguageSelectService);
}
