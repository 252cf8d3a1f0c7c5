/*
 * Gathers what the help page's template needs: the support's mail address, whether the chat is
 * barred by country, and the content file as a `Help`. The last two arrive later, each on its own,
 * so the template has to cope with either one missing. A `Loader` is provided here, so each
 * instance of the page has its own.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { EnvironmentHelper } from '@environments/environment-helper';
import { injectContentFile } from '@modules/core/loading/inject-content-file';
import { LoadStateComponent } from '@modules/core/loading/load-state.component';
import { Loader } from '@modules/core/loading/loader';
import { BodyClass } from '@modules/shared/directives/body-class';
import { HtmlPipe } from '@modules/shared/pipes/html.pipe';
import { QuestionEntryComponent } from '@modules/shared/question-entry/question-entry.component';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { UserQueries } from '@modules/shared/user/user-queries';
import { ChatOnlineV2Component } from './chat-online-v2.component';
import { readHelp } from './help';

/** The ways to the support, and what most people ask. */
@BodyClass(['has-chat-icon'])
@Component({
  selector: 'help-page',
  imports: [ChatOnlineV2Component, HtmlPipe, LoadStateComponent, QuestionEntryComponent, RouterLink, ZvkIconComponent],
  templateUrl: './help-page.component.html',
  styleUrl: './help-page.component.scss',
  providers: [Loader],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class HelpPageComponent {
  protected readonly supportEmail = inject(EnvironmentHelper).environment.supportEmail;
  /** Unset until the visitor's country is known. */
  protected readonly isChatBlocked = toSignal(inject(UserQueries).checkIfCountriesIp('NL'));
  /**
   * `readHelp` turns whatever the file holds into a complete `Help`. Fields that are missing
   * become empty strings, so the template needs no checks for single ones.
   */
  protected readonly help = injectContentFile((cms) => cms.getHelpFaqV2(), readHelp);
}
