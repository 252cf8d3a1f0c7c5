import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

export interface Question {
  readonly question?: string;
  /** An HTML text. */
  readonly answer?: string;
}

export interface QuestionCategory {
  readonly category?: string;
  readonly questions: readonly Question[];
}

export function readQuestions(list: unknown): Question[] {
  return entriesOf(list, isObject);
}

/** A file that is blank, missing or no list has no categories. */
export function readCategories(file: unknown): QuestionCategory[] {
  return entriesOf(file, isObject).map(({ category, content }) => ({
    category: category as string | undefined,
    questions: readQuestions(content),
  }));
}
