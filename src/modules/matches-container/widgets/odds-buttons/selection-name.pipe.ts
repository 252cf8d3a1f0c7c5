/*
 * Passes a selection on to the requester and returns the stream of its name.
 */
import { inject, Pipe, PipeTransform } from '@angular/core';
import { SelectionApi2 } from '@modules/shared/models/selection-api2';
import { Observable } from 'rxjs';
import { MarketsDescRequester } from '../../engine/markets-desc-requester.service';

/** A selection's name, as soon as it is known. */
@Pipe({ name: 'selectionName' })
export class SelectionNamePipe implements PipeTransform {
  private readonly descriptions = inject(MarketsDescRequester);

  /**
   * An empty place gives undefined, so no name is requested for it.
   */
  transform(selection: SelectionApi2 | undefined): Observable<string> | undefined {
    return selection && this.descriptions.getSelectionName(selection);
  }
}
