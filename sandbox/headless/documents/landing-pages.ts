/*
 * Holds the contents of two landing pages, whose shapes are their own and not lists of
 * `PageBlock`. Both functions return a plain `object`, so the compiler doesn't notice a misspelt
 * or missing field; only the buttons are checked, through `link`.
 */
import { link, picture } from './blocks';

/**
 * The entries of `content` carry no `kind`, and their numbers are part of the titles. Whoever adds
 * or moves a step must renumber the titles by hand and also change the "quatro passos" of the
 * banner. The banner's two buttons are a pair for opposite login states.
 */
export const howToPlay = (origin: string): object => ({
  bgImage: picture(origin, 'stream-arena.svg'),
  banner: {
    title: 'Como jogar',
    plainHtml: '<p>Da conta à primeira aposta em quatro passos.</p>',
    image: picture(origin, 'slide-coupon.svg'),
    buttons: [link('Criar conta', '#modal-register', 'logged-out'), link('Apostar', '/br/ao vivo', 'logged-in')],
  },
  article: {
    title: 'Antes de começar',
    iconName: 'shield',
    plainHtml: '<p>Você precisa ter 18 anos. Defina um limite que não lhe faça falta.</p>',
  },
  content: [
    {
      title: '1. Crie a sua conta',
      plainHtml: '<p>Nome, data de nascimento e CPF bastam.</p>',
      image: picture(origin, 'coupon-code.svg'),
      buttons: [link('Criar conta', '#modal-register', 'logged-out')],
    },
    {
      title: '2. Deposite',
      plainHtml: '<p>Pix leva menos de um minuto.</p>',
      image: picture(origin, 'coupon-code.svg'),
    },
    {
      title: '3. Escolha as odds',
      plainHtml: '<p>Toque numa odds e ela vai para o bilhete.</p>',
      image: picture(origin, 'slide-coupon.svg'),
      buttons: [link('Ver os jogos', '/br/ao vivo')],
    },
    {
      title: '4. Faça a aposta',
      plainHtml: '<p>Digite o valor e confirme. Os ganhos possíveis aparecem na hora.</p>',
      image: picture(origin, 'slide-coupon.svg'),
    },
  ],
});

/**
 * Needs no origin because it shows no pictures. The subtitle and the steps are HTML, while the
 * benefits are plain text without tags.
 */
export const mobileApplication = (): object => ({
  header: { title: 'A Korvano no seu celular', subtitle: '<p>Rápida, leve e sempre com as odds do momento.</p>' },
  benefits: {
    title: 'Por que instalar',
    content: [
      { title: 'Mais rápida', content: 'Abre em menos de um segundo.' },
      { title: 'Avisos', content: 'Gols e resultados das suas apostas.' },
      { title: 'Impressão digital', content: 'Entre sem digitar a senha.' },
    ],
  },
  stepsAndroid: [
    { content: '<p>Baixe o arquivo.</p>' },
    { content: '<p>Permita a instalação nas configurações.</p>' },
    { content: '<p>Abra o arquivo e toque em “Instalar”.</p>' },
  ],
  stepsIOS: [{ content: '<p>Abra o menu “Compartilhar”.</p>' }, { content: '<p>Toque em “Tela de Início”.</p>' }],
  platforms: { android: 'apk', ios: 'app-store' },
});
