import type { ContentDocument } from './index';

/** The page about the app. Its script says which device reads it. */
export const appDownload: ContentDocument = (origin) => ({
  content: `
    <style>
      .install { display: none; }
      .pwa-available .install { display: block; }
    </style>
    <section class="sb-text sb-text--head">
      <h1>A Korvano no seu celular</h1>
      <p id="app-device">Rápida, leve e sempre com as odds do momento.</p>
      <button type="button" class="btn btn--big btn--main install" id="add-app-to-home-screen">Instalar agora</button>
    </section>
    <section class="sb-text">
      <h2>Pelo navegador</h2>
      <p>Abra o menu do navegador e toque em “Adicionar à tela de início”.</p>
    </section>
    <section class="sb-text">
      <h2>Pela loja</h2>
      <p><a href="https://app-store.korvano.example/">App Store</a> · <a href="https://play-store.korvano.example/">Play Store</a></p>
    </section>`,
  scripts: [`${origin}/op/content/pages/aplicativo.js`],
});
