/*
 * Keeps the questions and answers for the help page and the FAQ. Those that both pages show are
 * constants, and both lists refer to the same objects, so one edit changes the wording in both
 * places. The help page shows them as a flat list, while the FAQ sorts them into categories.
 */
import type { ContentDocument } from '.';

const withdrawal = {
  question: 'Quanto tempo demora um saque?',
  answer:
    '<p>Pix: até 10 minutos depois da aprovação. Banco: até 1 dia útil.</p>' +
    '<p>O primeiro saque espera a verificação dos seus documentos, que leva até 72 horas.</p>',
};
const postponedMatch = {
  question: 'O que acontece se o jogo for adiado?',
  answer: '<p>A aposta fica aberta por 48 horas. Depois disso, o valor volta ao seu saldo.</p>',
};
/**
 * Private to this module, and separate from the `cashout` page that `index.ts` imports from
 * `landing-pages.ts`.
 */
const cashout = {
  question: 'Como funciona o cash-out?',
  answer: '<p>Você encerra a aposta antes do fim do jogo e recebe o valor que mostramos naquele momento.</p>',
};
const refusedBet = {
  question: 'Por que minha aposta foi recusada?',
  answer:
    '<p>Quase sempre porque a odd mudou enquanto a aposta estava a caminho. Veja a nova odd e aposte de novo.</p>',
};
const promoCode = {
  question: 'Como uso um código promocional?',
  answer: '<p>Digite o código na página <a href="/br/promocode">código promocional</a>.</p>',
};
const depositLimit = {
  question: 'Como defino um limite de depósito?',
  answer: '<p>Na página <a href="/br/jogo-responsavel">jogo responsável</a>. Um limite menor vale na hora.</p>',
};

/** The help page: the live chat's script and buttons, and the questions that most people have. */
export const help: ContentDocument = (origin) => ({
  chatScriptUrl: `${origin}/op/providers/scripts/track.js`,
  chatId: 'k0rv4n01',
  loggedInChatId: 'k0rv4n02',
  content: [withdrawal, postponedMatch, cashout, refusedBet, promoCode, depositLimit],
});

/**
 * All six shared questions appear here again, each in one category. The two written in place are
 * in the FAQ only; to show one on the help page as well, make it a constant first.
 */
export const faq = (): unknown => [
  {
    category: 'Conta',
    content: [
      {
        question: 'Quem pode criar uma conta?',
        answer: '<p>Quem tem 18 anos ou mais, com documento próprio. Uma conta por pessoa.</p>',
      },
      { question: 'Esqueci a minha senha', answer: '<p>Peça uma nova na janela de entrada. Ela chega por e-mail.</p>' },
      depositLimit,
    ],
  },
  { category: 'Pagamentos', content: [withdrawal, promoCode] },
  { category: 'Apostas', content: [postponedMatch, cashout, refusedBet] },
];
