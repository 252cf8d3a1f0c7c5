import { Pipe, PipeTransform } from '@angular/core';
import { CmsActionButton } from '@modules/shared/models/cms-action-button';

/** The one of several buttons that is for whoever looks at it; until that is known, the one for everybody. */
@Pipe({ name: 'cmsFindActionButton' })
export class CmsFindActionButtonPipe implements PipeTransform {
  transform(
    buttons: readonly CmsActionButton[] | null | undefined,
    isLoggedIn: boolean | null | undefined,
  ): CmsActionButton | undefined {
    const find = (audience: boolean | undefined) => buttons?.find(({ forLoggedIn }) => forLoggedIn === audience);
    return find(isLoggedIn ?? undefined) ?? find(undefined);
  }
}
