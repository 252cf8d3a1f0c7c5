/**
 * Builds the texts of the VIP club page and of the two promo code pages as plain data, with new
 * objects on each call, so a caller that changes a result doesn't affect the next one. The helper
 * puts a box's text into one paragraph without escaping it. Inline markup such as the link to the
 * coupon page therefore works, while a block element in the text would end the paragraph early
 * when the HTML is parsed.
 */
const box = (boxTitle: string, boxContent: string) => ({ boxTitle, boxContent: `<p>${boxContent}</p>` });

export const vipClub = (): unknown => [
  {
    vipHeader: 'Clube VIP',
    vipHeaderDesc: '<p>Para quem joga com frequência: atendimento próprio e ofertas feitas para você.</p>',
    vipSliderTitle: 'O que o clube oferece',
    vipSliderContent: [
      box('Atendimento próprio', 'Uma pessoa cuida da sua conta, também nos fins de semana.'),
      box('Saques na frente', 'Os seus saques são aprovados em até dez minutos.'),
      box('Limites maiores', 'Aposte mais nos jogos que você conhece.'),
      box('Convites', 'Jogos da Liga do Planalto, do camarote.'),
      box('Aniversário', 'Uma aposta grátis no seu dia.'),
    ],
    vipSectionTitle: 'Como entrar',
    vipSectionContent:
      '<p>O clube convida. Quem aposta há três meses com a conta verificada recebe uma mensagem na caixa de entrada.</p>',
    vipSectionCtaTitle: 'Comece agora',
    vipSectonCtaContent: '<p>Cada aposta conta para o convite.</p>',
  },
];

/**
 * The limit of 500 BRL stands in the heading and again in the terms, so both must change together.
 * By these terms a first deposit of 300 BRL brings a bonus of 300, one of 800 brings 500, and a
 * bonus of 500 asks for 2500 BRL in bets.
 */
export const promoCode = (): unknown => [
  {
    content: '<h1>Até 500 BRL no primeiro depósito</h1><p>Copie o código e use-o antes de depositar.</p>',
    button: 'Copiar o código',
    buttonCloud: 'Código copiado',
    sectionHeading: 'Como usar',
    sectionBoxes: [
      box('Crie a sua conta', 'Leva dois minutos.'),
      box('Digite o código', 'No fim do cadastro, ou na página <a href="/br/pagamentos/cupom">cupom</a>.'),
      box('Deposite', 'O bônus entra na hora.'),
    ],
    contentAdditional: '<p>O código vale uma vez por pessoa.</p>',
    terms:
      '<p>O bônus dobra o primeiro depósito, até 500 BRL. Ele vale por 30 dias.</p>' +
      '<p>Antes de um saque, aposte o valor do bônus cinco vezes com odds de 1.50 ou mais.</p>' +
      '<p>Para maiores de 18 anos. Apostas encerradas por cash-out não contam.</p>',
  },
];

/** Some brands have the whole page written by editors, with scripts of its own. */
export const promoCodeV2 = (): unknown => ({
  content:
    '<section class="sb-text"><h2>Como usar</h2><p>Digite o código antes do primeiro depósito. O bônus entra na hora.</p></section>',
});
