/*
 * Tells users that deposits, withdrawals and games are restricted until they send an identity
 * document. It adds only the title, icon and text to DocumentsDialogComponent, which owns the
 * button and the navigation.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { ZvkIconComponent } from '@modules/shared/zvk-icon/zvk-icon.component';
import { DocumentsDialogComponent } from './documents-dialog.component';

/**
 * The title must stay on the documents-dialog tag: it is a required input there, and the template
 * doesn't compile without it.
 */
@Component({
  selector: 'unverified-account-restricted',
  imports: [DocumentsDialogComponent, ZvkIconComponent],
  template: `
    <documents-dialog title="Por favor, envie os documentos">
      <zvk-icon class="sb-modal__icon" name="my-documents" />
      <p>Informamos que os seus depósitos, retiradas e jogos estão restritos.</p>
      <p>
        Para recuperar o total acesso à sua conta, pedimos por gentileza que envie uma imagem de um documento de
        identidade válido com foto (documento de identidade ou passaporte), acessando a seção Minha conta -&gt; Meus
        documentos.
      </p>
      <p class="sb-modal__note">Enviaremos um e-mail informando assim que a sua conta for verificada.</p>
    </documents-dialog>
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class UnverifiedAccountRestrictedComponent {}
