/*
 * Lists the running and the finished promotions in one common entry shape, where many fields are
 * optional. Texts are HTML, and the origin is needed only for the background pictures. The coupon
 * markup is a constant with its own styles, placed inside the description of the second promotion.
 * The address name `rodada-do-planalto` is also the key of that promotion's text in `footer.ts`,
 * so both change together. The same holds for its rates: three matches give 5%, four give 7%, five
 * or more give 10%, and the slider repeats the 5% while the welcome page repeats the 10%.
 */
import { picture } from '../../headless/documents/blocks';
import type { ContentDocument } from '.';

/** Each part can be pressed; `sandbox/user/image-promotions.routes.ts` knows them. */
const couponPicture =
  '<style>' +
  '.coupon { display: grid; grid-template-columns: 1fr 1fr; gap: 8px; margin-top: 12px }' +
  '.coupon button { min-height: 72px; border: 1px dashed var(--kv-edge); color: var(--kv-ink-2); text-align: center }' +
  '.coupon .ipromo-on { color: var(--kv-pen); font-weight: 600 }' +
  '.coupon .ipromo-active { border-style: solid; color: var(--kv-ink) }' +
  '</style>' +
  '<div class="coupon" data-image-promotion-id="rodada-do-planalto">' +
  '<button type="button" data-part="coupon">Quero o cupom</button>' +
  '<button type="button" data-part="trophy">Quero o prêmio</button>' +
  '</div>';

/** Some are for certain visitors, have a page of their own, stand in another section or are switched off. */
export const promotions: ContentDocument = (origin) => [
  {
    title: 'Rodada do Planalto',
    description: 'Rodada do Planalto',
    mobileDescription:
      '<p>Combine jogos da Liga do Planalto numa só aposta. Quanto mais jogos, maior o acréscimo nos ganhos.</p>' +
      '<table class="sb-table"><tr><th>Jogos na combinada</th><th class="is-number">Acréscimo</th></tr>' +
      '<tr><td>3</td><td class="is-number">5%</td></tr>' +
      '<tr><td>4</td><td class="is-number">7%</td></tr>' +
      '<tr><td>5 ou mais</td><td class="is-number">10%</td></tr></table>',
    urlTitle: 'rodada-do-planalto',
    active: true,
    type: 'Toda rodada',
    backgroundUrl: picture(origin, 'slide-coupon.svg'),
    footnote: '<p>Aposta mínima de 5.00 BRL.</p>',
    commonQuestionsHeading: 'Perguntas sobre a rodada',
    commonQuestionsContent: [
      { boxTitle: 'Jogos ao vivo contam?', boxContent: '<p>Sim, desde que cada odds seja de 1.30 ou mais.</p>' },
      { boxTitle: 'Posso fazer cash-out?', boxContent: '<p>Pode, mas o acréscimo deixa de valer.</p>' },
      { boxTitle: 'E se um jogo for adiado?', boxContent: '<p>Ele sai da combinada, e os outros contam.</p>' },
    ],
    termsHeading: 'Termos da promoção',
    termsContent: '<li>Aposta mínima de 5.00 BRL.</li><li>Uma aposta por cliente e rodada.</li>',
  },
  {
    title: 'Cupom da rodada',
    description: 'Cupom da rodada',
    mobileDescription: `<p>Escolha o que quer ganhar. Um toque basta para participar.</p>${couponPicture}`,
    urlTitle: 'cupom-da-rodada',
    active: true,
    type: 'Toda semana',
    backgroundUrl: picture(origin, 'slide-coupon.svg'),
    termsHeading: 'Termos da promoção',
    termsContent: '<li>Os cupons são sorteados às segundas-feiras.</li>',
    countryRestrictionType: 'Allowance mode',
    countryRestrictionConfig: ['BR'],
  },
  {
    id: 1,
    title: 'Pacote de boas-vindas',
    description: 'Pacote de boas-vindas',
    mobileDescription: '',
    active: true,
    type: 'Novos jogadores',
    footnote: '<p>Para maiores de 18 anos. Até 200 BRL.</p>',
    userRestrictionType: 'User allowance mode',
    userRestrictionConfig: { sessionActive: ['s-inactive'] },
  },
  {
    title: 'Copa dos e-sports',
    description: 'Copa dos e-sports',
    mobileDescription: '<p>Até 10% a mais em combinadas de e-sports.</p>',
    urlTitle: 'copa-dos-e-sports',
    active: true,
    isEsport: true,
  },
  {
    title: 'Noite das lutas',
    description: 'Noite das lutas',
    mobileDescription: '<p>Ainda em preparo.</p>',
    urlTitle: 'noite-das-lutas',
    active: false,
  },
];

/**
 * These entries are still marked `active`, so that flag doesn't tell a finished promotion from a
 * running one. What does is the list it stands in, which `index.ts` serves as
 * `promotions-previous`, and the end date, written as free text in `type`. Nothing here compares
 * that date with the clock, so a promotion moves from one list to the other only by an edit. The
 * second entry has neither a background nor terms, and a reader of the list has to cope with both
 * being absent.
 */
export const completedPromotions: ContentDocument = (origin) => [
  {
    title: 'Clássicos de setembro',
    description: 'Clássicos de setembro',
    mobileDescription: '<p>Quem acertou três clássicos recebeu uma aposta grátis de 10 BRL.</p>',
    urlTitle: 'classicos-de-setembro',
    active: true,
    type: 'Terminou em 30 de setembro',
    backgroundUrl: picture(origin, 'slide-coupon.svg'),
    termsHeading: 'Termos da promoção',
    termsContent: '<li>As apostas grátis valem por 30 dias.</li>',
  },
  {
    title: 'Dobro no tênis',
    description: 'Dobro no tênis',
    mobileDescription: '<p>Os ganhos da primeira aposta em tênis foram pagos em dobro, até 50 BRL.</p>',
    urlTitle: 'dobro-no-tenis',
    active: true,
    type: 'Terminou em 15 de agosto',
  },
];
