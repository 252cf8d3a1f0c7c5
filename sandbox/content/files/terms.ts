/**
 * Supplies the Portuguese legal texts of a betting site as data: general rules, rules per sport,
 * bonus and promotion terms, and a list of changed passages. Each exported function takes no
 * argument and builds a new array when called, so a caller that alters its result leaves later
 * calls untouched. Titles are plain text, while the passages run through one shared helper that
 * turns them into HTML. No state is kept, and the functions can be called in any order.
 */
interface Section {
  readonly sectionId?: string;
  readonly title: string;
  readonly content: string;
}

/**
 * Gives each text its own paragraph element and joins them with nothing in between, since a bare
 * array in a string would bring commas. Texts go in unescaped: that keeps the links inside them
 * working, and means that a literal angle bracket must be written as an entity.
 */
const paragraphs = (...texts: string[]) => texts.map((text) => `<p>${text}</p>`).join('');

/**
 * The numbers are part of the titles, so a section put in between means renumbering the later
 * ones, here and in the titles that amendments repeats. Only deposits, bets and complaints carry a
 * sectionId.
 */
export const regulations = (): readonly Section[] => [
  {
    title: '1. A sua conta',
    content: paragraphs(
      'Ao criar uma conta você confirma que tem 18 anos ou mais e que os seus dados são verdadeiros.',
      'Cada pessoa pode ter uma única conta. Contas repetidas são fechadas, e os depósitos voltam a quem os fez.',
      'A senha é só sua. Avise o <a href="/br/ajuda">atendimento</a> assim que outra pessoa a conhecer.',
    ),
  },
  {
    sectionId: 'depositos',
    title: '2. Depósitos e saques',
    content: paragraphs(
      'Depósitos vêm de uma conta bancária ou de um cartão em seu nome, e saques vão para os mesmos.',
      'Antes do primeiro saque conferimos os seus documentos. Isso leva até 72 horas.',
      'O que não foi apostado volta como descrito na <a href="/br/termos-e-condicoes/politica-de-reembolso">política de reembolso</a>.',
    ),
  },
  {
    sectionId: 'apostas',
    title: '3. Apostas',
    content: paragraphs(
      'Vale a odd do momento em que a aposta é aceita. Ela está na sua lista de apostas.',
      'Uma aposta aceita não pode ser cancelada. Quando há cash-out, ela pode ser encerrada antes do fim.',
      'Resultados são confirmados com os dados oficiais da competição.',
    ),
  },
  {
    title: '4. Erros evidentes',
    content: paragraphs(
      'Se uma odd está visivelmente errada, por exemplo trocada entre as equipes, a aposta vale com a odd certa.',
      'Sobre isso você recebe uma mensagem, e pode desistir da aposta em até 24 horas.',
    ),
  },
  {
    title: '5. Pausas e limites',
    content: paragraphs(
      'Você pode limitar depósitos, perdas e tempo, ou bloquear a conta, na página <a href="/br/jogo-responsavel">jogo responsável</a>.',
      'Um limite menor vale na hora, e um maior depois de sete dias.',
    ),
  },
  {
    sectionId: 'reclamacoes',
    title: '6. Reclamações',
    content: paragraphs(
      'Escreva ao <a href="/br/ajuda">atendimento</a>. Respondemos em até cinco dias úteis.',
      'Se a resposta não resolver, procure o <a href="https://regulador.example/">regulador</a>.',
    ),
  },
];

export const specialRegulations = (): readonly Section[] => [
  {
    title: 'Futebol',
    content: paragraphs('Vale o resultado dos 90 minutos com os acréscimos, sem prorrogação nem pênaltis.'),
  },
  { title: 'Tênis', content: paragraphs('Se um jogador desiste, valem só os mercados já decididos.') },
  { title: 'Basquete', content: paragraphs('A prorrogação conta, menos nos mercados de um quarto ou de um tempo.') },
];

export const bonusRegulations = (): readonly Section[] => [
  {
    title: 'Bônus ativo',
    content: paragraphs('Só um bônus fica ativo por vez. Os outros esperam na fila, e você muda a ordem.'),
  },
  { title: 'Prazo', content: paragraphs('Cada bônus vale 30 dias, se a oferta não disser outra coisa.') },
];

/**
 * Both conditions must hold: a bet at 1.50 counts and one at 1.49 doesn't, nor does one at 2.00
 * that was cashed out.
 */
export const standardBonusRegulations = (): readonly Section[] => [
  {
    title: 'Apostas que contam',
    content: paragraphs('Contam apostas com odd de 1.50 ou mais que não foram encerradas por cash-out.'),
  },
];

export const generalPromotionTerms = (): readonly Section[] => [
  { title: 'Participação', content: paragraphs('Cada promoção vale uma vez por pessoa e por conta.') },
  {
    title: 'Mudanças',
    content: paragraphs('Uma promoção pode acabar antes do prazo. O que já foi ganho continua seu.'),
  },
];

/**
 * Repeats titles and sentences of regulations by hand: the 72 hours stand here and in section 2
 * there, so change both together. The return type makes callers narrow or cast before they read a
 * field.
 */
export const amendments = (): unknown => [
  {
    title: '2. Depósitos e saques',
    old_content: paragraphs('Antes do primeiro saque conferimos os seus documentos. Isso leva até cinco dias.'),
    new_content: paragraphs('Antes do primeiro saque conferimos os seus documentos. Isso leva até 72 horas.'),
  },
  {
    title: '5. Pausas e limites',
    old_content: paragraphs('Um limite maior vale no dia seguinte.'),
    new_content: paragraphs('Um limite maior vale depois de sete dias.'),
  },
  {
    title: '6. Reclamações',
    old_content: '',
    new_content: paragraphs('Se a resposta não resolver, procure o regulador.'),
  },
];
