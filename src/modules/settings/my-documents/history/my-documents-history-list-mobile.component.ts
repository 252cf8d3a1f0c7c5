/*
 * Draws one table of handed-in files with state, name and day. The parent passes the list as the
 * server sent it, and a computed signal adds what the template needs, so the rows follow each new
 * list by themselves.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { UtcDateIntoLocalTimezoneService } from '@modules/shared/services/converters/utc-date-into-local-timezone.service';
import { UserDocument } from '@modules/user-manager/models/user-documents';
import { documentStatuses } from '../document-status';

/** The files of one kind, as the server lists them. */
@Component({
  selector: 'my-documents-history-list-mobile',
  template: `
    <table class="sb-table">
      <thead>
        <tr>
          <th>status</th>
          <th>nome</th>
          <th>data</th>
        </tr>
      </thead>
      <tbody>
        @for (entry of entries(); track $index) {
          <tr>
            <td>
              <span [class]="entry.statusClass">{{ entry.status_display }}</span>
            </td>
            <td>{{ entry.name }}</td>
            <td>{{ entry.day }}</td>
          </tr>
        }
        @if (!documentsDetails()) {
          <tr>
            <td>vazio</td>
            <td></td>
            <td></td>
          </tr>
        }
      </tbody>
    </table>
  `,
  styles: `
    table {
      table-layout: fixed;
    }
    th:nth-child(2) {
      width: 50%;
    }
    td {
      overflow-wrap: anywhere;
    }
    .state-word {
      margin-left: 0;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class MyDocumentsHistoryListMobileComponent {
  /**
   * Undefined when there is no list for this kind; the template then draws the row "vazio".
   */
  readonly documentsDetails = input<readonly UserDocument[]>();

  private readonly dates = inject(UtcDateIntoLocalTimezoneService);

  /**
   * Copies each entry and leaves the input as it was. A pending file gets the class "state-word
   * orange"; a state missing from documentStatuses keeps state-word and simply has no colour. The
   * word shown is the server's status_display, not the one from that table. The time of day is
   * needed for the conversion and left out of the result.
   */
  protected readonly entries = computed(() =>
    (this.documentsDetails() ?? []).map((entry) => ({
      ...entry,
      statusClass: `state-word ${documentStatuses[entry.status]?.style ?? ''}`,
      day: this.dates.utcFullDateStringIntoLocale(entry.created, 'yyyy-MM-dd HH:mm', 'dd/MM/yyyy'),
    })),
  );
}
