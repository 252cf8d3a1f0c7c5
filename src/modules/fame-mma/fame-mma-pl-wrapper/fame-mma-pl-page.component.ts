/*
 * Hands the fight event's texts from the content service to the landing component, which does all
 * the presenting.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { injectLandingContent } from '@modules/shared/landing/landing-content';
import { CmsService } from '@modules/shared/services/cms/cms.service';
import { FameMMAContent } from '../fame-mma-landing/fame-mma-content';
import { FameMMALandingComponent } from '../fame-mma-landing/fame-mma-landing.component';

@Component({
  selector: 'app-fame-mma-page-pl',
  imports: [FameMMALandingComponent],
  template: '<fame-mma-landing [content]="content()" />',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FameMMAPLPageComponent {
  /**
   * The signal goes on as it is, since the landing's input takes null and undefined too.
   */
  protected readonly content = injectLandingContent<FameMMAContent>('Fame mma', inject(CmsService).getFameMMAPL());
}
