/*
 * Supplies the contents of the cash-out, how-to-play, welcome bonus, fight night and league pages.
 * Each export returns an array, even where the page has a single entry, and builds it anew on each
 * call. Most of the text is fixed: only the fight page reads the living world, for its number of
 * matches, and only the league page uses the origin, which it hands to `picture` for the article
 * backgrounds. Field names differ from page to page, so an entry can't be moved between them.
 */
import { picture } from '../../headless/documents/blocks';
import type { ContentDocument } from './index';

/**
 * Wraps the text in a single paragraph and leaves the title bare. The text goes in unescaped,
 * which lets the box about codes carry a link, so it has to be valid inline HTML.
 */
const box = (boxTitle: string, boxContent: string) => ({ boxTitle, boxContent: `<p>${boxContent}</p>` });

/**
 * The two entries have different shapes. The first fills named places on the page, and the second
 * is one free block of HTML. Only the second has a `type`, so a reader can tell them apart by that
 * field.
 */
export const cashout = (): unknown => [
  {
    cashout_header: 'Encerre a aposta quando quiser',
    cashout_top_content: '<p>Com o cash-out você recebe antes do apito final, pelo valor que mostramos.</p>',
    cashout_subtitle: 'Você decide, não o relógio',
    cashout_col_left_header: 'Garanta uma parte',
    cashout_col_left_content: '<p>A sua equipe está ganhando? Receba já, mesmo que o jogo vire.</p>',
    cashout_col_right_header: 'Perca menos',
    cashout_col_right_content: '<p>O jogo mudou? Recupere uma parte do valor apostado.</p>',
    cashout_left_content: '<h2>Apostas simples</h2><p>O valor segue a odd do momento.</p>',
    cashout_right_content: '<h2>Apostas combinadas</h2><p>Vale enquanto nenhum jogo foi perdido.</p>',
    cashout_bottom_content: '<p>A oferta está em cada aposta aberta, em <a href="/br/minhas-apostas">apostas</a>.</p>',
    cashout_button: 'Entrar',
  },
  {
    type: 'all-html-content',
    content:
      '<h2>Quando não há oferta</h2><p>Enquanto um mercado está suspenso, por exemplo depois de um gol, o valor some por alguns segundos.</p>',
  },
];

/**
 * Each entry holds two steps, 1 and 2 in the first, 3 and 4 in the second. The numbers are part of
 * the headings, so adding or moving a step means renumbering the later ones by hand.
 */
export const howToPlay = (): unknown => [
  {
    content:
      '<h2>1. Crie a sua conta</h2><p>Nome, data de nascimento e CPF bastam.</p>' +
      '<h2>2. Deposite</h2><p>Pix leva menos de um minuto.</p>',
  },
  {
    content:
      '<h2>3. Escolha as odds</h2><p>Um toque numa odd a coloca no bilhete. Outro toque a tira.</p>' +
      '<h2>4. Faça a aposta</h2><p>Digite o valor e confirme. Os ganhos possíveis aparecem na hora.</p>',
  },
];

/** Both welcome offers: the one for everybody, and the one for bets on e-sports. */
export const welcomeBonus = (): unknown => [
  {
    heading: 'Bônus para e-sports',
    amount: '<h2>Até 100 BRL</h2>',
    contentSliderEsport: '<p>O primeiro depósito vale o dobro em torneios de e-sports.</p>',
    contentSlider: '<h1>Pacote de boas-vindas</h1><p>Até 200 BRL em três passos.</p>',
    sectionOneHeading: 'O primeiro depósito',
    sectionOneContent: [
      box('Crie a sua conta', 'Leva dois minutos.'),
      box('Deposite 20 BRL ou mais', 'Pix, cartão ou transferência.'),
      box('Receba o dobro', 'O bônus entra na hora.'),
    ],
    sectionOneAdditionalText: '<p>Bônus de até 100 BRL.</p>',
    sectionTwoHeading: 'O segundo depósito',
    sectionTwoSubheading: 'Mais uma vez a metade',
    sectionTwoContent: [
      box('Deposite de novo', 'Até 30 dias depois do primeiro.'),
      box('Receba mais 50%', 'Até 100 BRL.'),
    ],
    sectionTwoAdditionalText: '',
    sectionThreeHeading: 'Sem risco',
    sectionThreeContent: [box('Perdeu a primeira aposta?', 'Devolvemos até 20 BRL como bônus.')],
    sectionThreeAdditionalText: '<p>Vale para apostas com odd de 1.50 ou mais.</p>',
    sectionFourHeading: 'E ainda',
    sectionFourSubheading: 'Todas as semanas',
    sectionFourContent: [
      box('Rodada do Planalto', 'Até 10% a mais em combinadas.'),
      box('Códigos', 'Veja-os em <a href="/br/promocoes">promoções</a>.'),
    ],
    sectionFourAdditionalText: '',
    termsButton: 'Termos da oferta',
    termsContent: '<p>Para maiores de 18 anos. Uma vez por pessoa e por conta. O bônus vale por 30 dias.</p>',
    faqButton: 'Perguntas',
    faqContent: '<p><b>Posso sacar o bônus?</b> Sim, depois de apostá-lo cinco vezes.</p>',
  },
];

/**
 * The number of matches is read on each call, so the text follows the world as it changes. It is
 * the size of the whole map, whatever state the matches are in: with 12 entries the sentence ends
 * in "e 12 outros jogos". `index.ts` registers this one function under two names, so an edit shows
 * in both documents.
 */
export const fightEvent: ContentDocument = (_, { world }) => {
  // One weight serves both fighters: the bout with '57 kg' sets `fighter1Weight` and
  // `fighter2Weight` to that value. The heights and the link are the same for all bouts, so a bout
  // that differs in these needs further parameters.
  const fight = (fighter1Name: string, fighter2Name: string, weight: string) => ({
    redirect: '/br/pre-jogos',
    fighter1Name,
    fighter1Growth: '1,82 m',
    fighter1Weight: weight,
    fighter2Name,
    fighter2Growth: '1,79 m',
    fighter2Weight: weight,
  });
  return [
    {
      content: `<h1>Noite das lutas</h1><p>Cinco lutas em Porto Areia, e ${world.matches.size} outros jogos.</p>`,
      sectionFightHeader: 'As lutas',
      sectionFightContent: [
        fight('Caio “Trovão” Prado', 'Ivo Sardinha', '84 kg'),
        fight('Lena Duarte', 'Bia Monteiro', '57 kg'),
        fight('Teo Ramalho', 'Nilo Vargas', '70 kg'),
      ],
      seeMore: '/br/pre-jogos',
      sectionTwoHeader: 'Como apostar',
      sectionTwoContent: '<p>Em três passos, antes do primeiro assalto.</p>',
      sectionThreeHeader: 'Sobre o evento',
      sectionThreeContent: '<p>As lutas têm três assaltos de três minutos. Vale a decisão oficial da noite.</p>',
    },
  ];
};

/**
 * The article links are bare names, not paths like the other links here. They equal the `urlTitle`
 * values in `articles.ts`, so an article has to be renamed in both places. The figures in the
 * first section belong together: 24 teams that meet home and away play 2 × 23 = 46 rounds. The two
 * matches and their times are fixed text and don't come from the world.
 */
export const league: ContentDocument = (origin) => [
  {
    vanaramaSection1Title: 'A liga em que tudo pode acontecer',
    vanaramaSection1Content: '<p>24 equipes, 46 rodadas e duas vagas para subir.</p>',
    vanaramaSection1BtnURL: '/br/pre-jogos',
    vanaramaSection1BtnContent: 'Ver as odds',
    vanaramaSection2Title: 'Próximos jogos',
    vanaramaSection2Matches: [
      { link: '/br/pre-jogos', date: 'sábado, 16:00', team1: 'Unidos do Cais', team2: 'Real Planalto' },
      { link: '/br/pre-jogos', date: 'domingo, 18:30', team1: 'Atlético Serrano', team2: 'Porto Areia' },
    ],
    vanaramaSection2BtnURL: '/br/pre-jogos',
    vanaramaSection2BtnContent: 'Todos os jogos',
    vanaramaSection3Content:
      '<h2>Como funciona</h2><p>O campeão sobe direto. Os seis seguintes disputam a outra vaga.</p>',
    vanaramaSection4Content: '<h2>Apostas de longo prazo</h2><p>Aposte no campeão até a última rodada.</p>',
    vanaramaArticlesTitle: 'Leia sobre a liga',
    vanaramaArticles: [
      {
        articleBackground: picture(origin, 'stream-football.svg'),
        articleTitle: 'Cinco equipes para acompanhar',
        articleContentExcerpt: '<p>Quem reforçou o elenco e quem perdeu o artilheiro.</p>',
        articleLink: 'cinco-equipes',
      },
      {
        articleBackground: picture(origin, 'slide-coupon.svg'),
        articleTitle: 'Como ler as odds da liga',
        articleContentExcerpt: '<p>O empate vale mais do que parece.</p>',
        articleLink: 'como-ler-as-odds',
      },
    ],
    vanaramaArticlesReadMore: 'Ler mais',
  },
];
