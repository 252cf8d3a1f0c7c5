/*
 * Maps the status of one queue entry to a waiting, a placed or a refused line, and renders nothing
 * for other statuses. The refusal's reason is derived from that entry, but the share button
 * depends on a second source, the bet last emitted by PlaceBetService, and appears once that bet
 * has a uuid. The host's status role lets screen readers announce the change without moving the
 * focus.
 */
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { PlaceBetQueueStatus } from '@modules/betslip/enums/place-bet-queue-status.enum';
import { PlaceBetQueueEntry } from '@modules/betslip/models/place-bet-queue-entry';
import { PLACED, reasonOf, REFUSED } from '@modules/betslip/services/placement/outcome-words';
import { PlaceBetService } from '@modules/betslip/services/placement/place-bet.service';
import { ModalOutletService } from '@modules/shared/services/navigation/modal-outlet.service';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';

/** One line that tells how a placement goes, and how it ended. */
@Component({
  selector: 'fast-bet-outcome',
  imports: [ZvkIconComponent],
  template: `
    @switch (placement().status) {
      @case (Status.processing) {
        <span class="text">a aposta está sendo processada</span>
        <span class="sb-loader"><i></i><i></i><i></i><i></i></span>
      }
      @case (Status.success) {
        <zvk-icon name="tick" />
        <span class="text">{{ PLACED }}</span>
        @if (placedBet()?.uuid) {
          <button type="button" class="btn" (click)="openShareBetModal()">compartilhar</button>
        }
      }
      @case (Status.error) {
        <div class="kr-form-error">
          <div>
            <p class="text">{{ REFUSED }}</p>
            @if (reason(); as reason) {
              <p>{{ reason }}</p>
            }
          </div>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--kv-s2);
      min-height: var(--kv-touch);
      font: var(--kv-type-label);
    }

    .text {
      flex: 1;
      margin: 0;
    }

    .text::first-letter {
      text-transform: var(--kv-case-first);
    }

    .sb-loader {
      padding: 0;
    }
  `,
  host: { role: 'status' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FastBetOutcomeComponent {
  readonly placement = input.required<PlaceBetQueueEntry>();

  private readonly modalOutlet = inject(ModalOutletService);

  /**
   * A template reaches only members of its class, so the imported enum and words are repeated here
   * as fields.
   */
  protected readonly Status = PlaceBetQueueStatus;
  protected readonly PLACED = PLACED;
  protected readonly REFUSED = REFUSED;
  protected readonly reason = computed(() => reasonOf(this.placement()));
  /**
   * Undefined until the subject has emitted to this component, which is why the template and the
   * method below both allow for a missing bet.
   */
  protected readonly placedBet = toSignal(inject(PlaceBetService).betPlacedSubject);

  protected openShareBetModal(): void {
    const { uuid } = this.placedBet() ?? {};
    if (uuid) {
      // The result of the navigation is deliberately not awaited, as nothing here depends on it.
      void this.modalOutlet.replace(['bet-detail', uuid], { queryParams: { showSharingOptions: true } });
    }
  }
}
