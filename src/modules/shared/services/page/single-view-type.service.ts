import { Injectable } from '@angular/core';
import { SingleViewType } from '@modules/shared/enums/single-view-type.enum';

/** Which view the live matches picked in the sidebar open. It stands apart: scrolling needs nothing else of the sidebar. */
@Injectable({ providedIn: 'root' })
export class SingleViewTypeService {
  singleViewType = SingleViewType.standard;
}
