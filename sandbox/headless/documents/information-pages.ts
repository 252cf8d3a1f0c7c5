/*
 * Builds the information pages as lists of content blocks, and maps each key to a function that
 * makes the page anew when called. A simple page comes from `page`, which takes the texts at load
 * time and returns such a function; pages with more structure have functions of their own. The
 * table calls them with the origin of the request, but only the about-us page uses it, because the
 * others show no pictures. Texts go into `<p>` tags as they are, without escaping, which is how
 * the site map gets its links: its "paragraphs" are HTML.
 */
import { aboutUs } from './about-us';
import { InformationPage, PageBlock } from './blocks';

/** A page with one heading and its paragraphs. */
const page =
  (title: string, ...paragraphs: string[]) =>
  (): InformationPage => ({
    bgImage: '',
    content: [
      { kind: 'header', header: { title } },
      { kind: 'plain-html', plainHtml: paragraphs.map((text) => `<p>${text}</p>`).join('') },
    ],
  });

/**
 * Takes no origin and still fits the table, since TypeScript accepts a function with fewer
 * parameters than its type names. Each group of questions is a collapse block with its own title,
 * so a new topic needs a new block, and a new question only an entry in its group.
 */
const questions = (): InformationPage => ({
  bgImage: '',
  content: [
    { kind: 'header', header: { title: 'Perguntas Frequentes' } },
    {
      kind: 'collapse',
      title: 'Conta',
      collapse: [
        { title: 'Como crio uma conta?', plainHtml: '<p>Toque em “Registrar” e preencha os seus dados.</p>' },
        { title: 'Esqueci a minha senha', plainHtml: '<p>Peça uma nova na janela de entrada.</p>' },
      ],
    },
    {
      kind: 'collapse',
      title: 'Apostas',
      collapse: [
        { title: 'O que acontece se um jogo for adiado?', plainHtml: '<p>A aposta fica aberta por 48 horas.</p>' },
        { title: 'Posso cancelar uma aposta?', plainHtml: '<p>Não. Use o cash-out quando estiver disponível.</p>' },
      ],
    },
  ],
});

/**
 * One sport's rules as an article. `Article` demands an icon name, so it is given as an empty
 * string. The text becomes a single paragraph: `rules('Tênis', 'Se um jogador…')` gives the title
 * "Tênis" and the HTML `<p>Se um jogador…</p>`.
 */
const rules = (title: string, text: string): PageBlock => ({
  kind: 'article',
  article: { title, iconName: '', plainHtml: `<p>${text}</p>` },
});

/**
 * Starts with a paragraph and has no header block, unlike the other pages here. That paragraph
 * says that the general rules hold as well, so the articles name only what is particular to a
 * sport.
 */
const rulesOfSports = (): InformationPage => ({
  bgImage: '',
  content: [
    { kind: 'plain-html', plainHtml: '<p>Valem junto com as regras gerais, para cada modalidade.</p>' },
    rules('Futebol', 'Vale o resultado dos 90 minutos com os acréscimos, sem prorrogação nem pênaltis.'),
    rules('Tênis', 'Se um jogador desiste, valem só os mercados já decididos.'),
    rules('Basquete', 'A prorrogação conta, menos nos mercados de um quarto ou de um tempo.'),
  ],
});

/**
 * Numbers the slides by their position, from 1, since `index` starts at 0. Each call counts
 * afresh: the two calls in `cashOut`, with two texts each, both give "Passo 1" and "Passo 2".
 * Moving a text therefore renumbers the steps by itself.
 */
const steps = (title: string, ...texts: string[]): PageBlock => ({
  kind: 'slider',
  title,
  slides: texts.map((text, index) => ({
    title: `Passo ${index + 1}`,
    iconName: 'cashout',
    plainHtml: `<p>${text}</p>`,
  })),
});

/** Its first steps are for the page, the others for the phone app. */
const cashOut = (): InformationPage => ({
  bgImage: '',
  content: [
    { kind: 'header', header: { title: 'Cash-out' } },
    { kind: 'plain-html', plainHtml: '<p>Encerre a sua aposta antes do fim do jogo pelo valor que mostramos.</p>' },
    steps('Na página', 'Abra “Apostas” na barra de baixo.', 'Toque no valor da aposta e confirme.'),
    steps('No aplicativo', 'Toque no aviso de gol.', 'Confirme com a impressão digital.'),
    { kind: 'plain-html', plainHtml: '<p>O valor muda com o jogo até você confirmar.</p>' },
  ],
});

/** The information pages by the key that a page of the app asks for. */
export const informationPages: Readonly<Record<string, (origin: string) => InformationPage>> = {
  'about-us': aboutUs,
  'privacy-policy': page(
    'Política de Privacidade',
    'Guardamos somente os dados de que precisamos para a sua conta e as suas apostas.',
    'Você pode pedir uma cópia ou a exclusão dos seus dados a qualquer hora.',
  ),
  'responsible-gaming': page(
    'Jogo Responsável',
    'Apostar deve ser diversão. Defina limites de depósito, de perda e de tempo antes de começar.',
    'Se precisar de uma pausa, você pode bloquear a sua conta por um dia, uma semana ou para sempre.',
  ),
  faq: questions,
  support: page('Ajuda', 'Escreva para nós. Respondemos todos os dias, normalmente em menos de duas horas.'),
  'vip-club': page('Clube VIP', 'Para quem joga com frequência: atendimento próprio e ofertas feitas para você.'),
  'terms-main': page(
    'Termos e Condições',
    'Ao criar uma conta você confirma que tem 18 anos ou mais e que os seus dados são verdadeiros.',
    'Cada pessoa pode ter uma única conta.',
  ),
  'general-betting-rules': page(
    'Regras Gerais de Apostas',
    'Valem as odds do momento em que a aposta é aceita.',
    'Resultados são confirmados com os dados oficiais da competição.',
  ),
  'terms-for-each-sport': rulesOfSports,
  'refund-policy': page('Política de Reembolso', 'Depósitos não usados voltam ao mesmo meio de pagamento.'),
  'terms-promotion-and-bonus': page('Termos de Promoções e Bônus', 'Cada bônus vale uma vez por pessoa e por conta.'),
  'player-bets': page('Apostas em Jogadores', 'Escolha um jogador e aposte nos gols, chutes e cartões dele.'),
  'cash-out': cashOut,
  sitemap: page('Mapa do Site', '<a href="/br/">Início</a>', '<a href="/br/ao%20vivo">Ao vivo</a>'),
};
