import type { CmsLanguages } from '@modules/shared/services/cms/cms.service';

/** The editors' file "languages", or the empty record that stands for it until it has come. */
export type AvailableLanguages = CmsLanguages | readonly CmsLanguages[] | '';

/** The codes that the file offers; nothing before it has come, or when it names none. */
export function getLanguageCodes(file: AvailableLanguages): readonly string[] | undefined {
  const languages = Array.isArray(file) ? (file[0] as CmsLanguages | undefined)?.languages : undefined;
  return Array.isArray(languages) ? languages : undefined;
}
