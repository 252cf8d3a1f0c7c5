/*
 * Builds the messages that an account's inbox starts with, decided by the login alone. Each one
 * comes from its index: title and text by cycling through `subjects`, id, age and unread flag by
 * arithmetic, so a lower index gives a newer message with a higher id.
 */
import type { InboxMessage } from '@modules/inbox/inbox-message';

const DAY = 86_400_000;

const subjects = [
  ['Seu depósito foi creditado', 'O valor já está no seu saldo. Boas apostas!'],
  ['Novos mercados de futebol', 'Agora você pode apostar em escanteios e cartões em todos os jogos da rodada.'],
  ['Como encerrar uma aposta antes do fim', 'Abra a aposta em "Minhas apostas" e toque no valor oferecido.'],
  ['Seus limites', 'Você decide quanto quer depositar por dia, semana ou mês.'],
] as const;

/** Only Marina has messages: 12, of which the first two are unread. None opens by itself. */
export function firstMessages(login: string): readonly InboxMessage[] {
  return login === 'marina' ? Array.from({ length: 12 }, (_, index) => message(index)) : [];
}

function message(index: number): InboxMessage {
  const [title, text] = subjects[index % subjects.length] as (typeof subjects)[number];
  // Messages lie three days apart: index 0 is 0.9 days old, index 1 is 3.9, so the list runs from
  // newest to oldest.
  const created = new Date(Date.now() - (index + 0.3) * 3 * DAY).toISOString();
  return {
    id: 512 - index,
    is_unread: index < 2,
    should_be_popped: false,
    title,
    heading: title,
    text: `<p>${text}</p><p>Equipe <b>Korvano</b></p>`,
    image_url: null,
    created_date: created.slice(0, 16).replace('T', ' '),
    url: null,
  };
}
