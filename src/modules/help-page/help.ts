import { Question, readQuestions } from '@modules/faq-page/question';
import { isObject } from '@modules/shared/helpers/pure-utils';

/** What the help page shows. */
export interface Help {
  readonly chatScriptUrl: string;
  /** The provider's button for guests. */
  readonly chatId: string;
  readonly loggedInChatId: string;
  readonly questions: readonly Question[];
}

/** A blank file has neither a chat nor questions. */
export function readHelp(file: unknown): Help {
  const { chatScriptUrl, chatId, loggedInChatId, content } = isObject(file) ? file : {};
  return {
    chatScriptUrl: String(chatScriptUrl ?? ''),
    chatId: String(chatId ?? ''),
    loggedInChatId: String(loggedInChatId ?? ''),
    questions: readQuestions(content),
  };
}
