/*
 * Draws the operator's own element, cms-lp-super-fan, and loads the script it depends on. The
 * script's address comes from the environment, the Loader provided here follows the request, and
 * load-state is given the outcome. Angular doesn't know that tag, so the template compiles only
 * with CUSTOM_ELEMENTS_SCHEMA.
 */
import { ChangeDetectionStrategy, Component, CUSTOM_ELEMENTS_SCHEMA, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { EnvironmentHelper } from '@environments/environment-helper';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { ScriptLoadService } from '@modules/shared/services/scripts/script-load.service';

/** The fan page. A script of the operator draws all of it. */
@Component({
  selector: 'super-fan-page-lp',
  imports: [LoadStateComponent],
  template: `
    <cms-lp-super-fan />
    <load-state [content]="isLoaded()" />
  `,
  providers: [Loader],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class SuperFanPageLpComponent {
  private readonly scripts = inject(ScriptLoadService);
  private readonly address = inject(EnvironmentHelper).environment.providerScripts.cmsElements;

  /**
   * Undefined until the first value comes. It stands below the two fields that its callback reads.
   */
  protected readonly isLoaded = toSignal(inject(Loader).follow(() => this.scripts.requireScript(this.address)));
}
