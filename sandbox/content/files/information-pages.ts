/** Pages with a few texts, as the editors write them. */

const texts = (...contents: string[]) => contents.map((content) => ({ content }));

/**
 * Each argument becomes one entry, in the order given. The last text is two strings joined by a
 * plus, so this page has three entries and not four.
 */
export const aboutUs = (): unknown =>
  texts(
    '<h2>Apostas claras</h2><p>A Korvano mostra as odds primeiro e tudo o mais depois. Você sempre vê quanto pode ganhar.</p>',
    '<h2>Feita em Porto Areia</h2><p>Somos 140 pessoas. Metade cuida do atendimento, todos os dias, em português.</p>',
    '<p>Saiba mais sobre o <a href="/br/jogo-responsavel">jogo responsável</a> e sobre a ' +
      '<a href="/br/politica-de-privacidade">privacidade</a>.</p>',
  );

/**
 * The list of rights is split over two source lines but is one argument. A comma in place of the
 * plus would make a separate entry of its second half and leave the `ul` open in the first.
 */
export const dataProtectionInformation = (): unknown =>
  texts(
    '<h2>Quem cuida dos seus dados</h2><p>A Korvano, em Porto Areia. O encarregado responde em até 15 dias.</p>',
    '<h2>O que você pode pedir</h2><ul><li>uma cópia dos seus dados</li><li>a correção do que está errado</li>' +
      '<li>a exclusão do que a lei não nos manda guardar</li></ul>',
  );

/**
 * The titles have a field of their own here, so the contents carry no heading, unlike the pages
 * built with `texts`.
 */
export const privacyPolicy = (): unknown => [
  {
    title: 'Quais dados guardamos',
    content:
      '<p>Nome, data de nascimento, documento, endereço e contatos; além disso, os seus depósitos, saques e apostas.</p>',
  },
  {
    title: 'Para que servem',
    content:
      '<p>Para manter a sua conta, pagar os seus ganhos e cumprir a lei. Não vendemos dados.</p>' +
      '<p>Mensagens com ofertas vão somente para quem as pediu. Mude isso na página da sua conta.</p>',
  },
  {
    title: 'Por quanto tempo',
    content: '<p>Cinco anos depois do encerramento da conta, como a lei exige.</p>',
  },
];

/**
 * Has the same shape as the privacy policy: a plain title, and HTML for the content only.
 */
export const refundPolicy = (): unknown => [
  {
    title: 'Depósitos não usados',
    content: '<p>Voltam ao mesmo meio de pagamento em até dois dias úteis.</p>',
  },
  {
    title: 'Apostas anuladas',
    content: '<p>O valor volta ao saldo assim que a competição confirma a anulação.</p>',
  },
];

/**
 * Gives four entries, one per heading. The promise that a stricter limit holds at once is also
 * made by the answer about deposit limits in `questions.ts`, so the two must keep saying the same.
 */
export const responsibleGaming = (): unknown =>
  texts(
    '<h2>Apostar é diversão</h2><p>Nunca é um jeito de ganhar a vida. Aposte somente o que pode perder, e pare quando ' +
      'não for mais divertido.</p>',
    '<h2>Seus limites</h2><p>Você decide quanto deposita, aposta e perde por dia, semana e mês, e por quanto tempo ' +
      'joga. Um limite mais rigoroso vale na hora.</p>' +
      '<p><a href="/br/configurações/jogo-responsavel">Definir meus limites</a></p>',
    '<h2>Uma pausa</h2><p>Você pode bloquear a sua conta por um dia, uma semana, um mês ou mais. Até lá, ninguém entra ' +
      'nela.</p>',
    '<h2>Precisa conversar?</h2><p>O atendimento ouve você todos os dias, em português e sem julgar.</p>',
  );
