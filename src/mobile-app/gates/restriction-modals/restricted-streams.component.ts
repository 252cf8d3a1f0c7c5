/*
 * Supplies the title and the words for restricted streaming; the frame, the button and the way to
 * the documents page come from DocumentsDialogComponent.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { DocumentsDialogComponent } from './documents-dialog.component';

/**
 * The class stays empty because everything between the documents-dialog tags is projected into
 * that dialog's text block.
 */
@Component({
  selector: 'restricted-streams',
  imports: [DocumentsDialogComponent],
  template: `
    <documents-dialog title="Restrito">
      <i class="sb-icon sb-icon-age"></i>
      <p>
        Seu acesso ao streaming pelo Twitching está temporariamente restrito. Pedimos por gentileza que verifique sua
        conta enviando seu documento de identidade e comprovante de residência na seção Meus Documentos.
      </p>
      <p class="sb-modal__note">
        Trabalharemos o mais rápido possível para verificar seus documentos em até 72 horas. Você receberá a resposta
        por e-mail assim que forem aprovados.
      </p>
    </documents-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class RestrictedStreamsComponent {}
