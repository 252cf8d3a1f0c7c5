import { entriesOf, isObject } from '@modules/shared/helpers/pure-utils';

type Place = 'One' | 'Two' | 'Three' | 'Four';

/** The editors' texts of both welcome offers. All but the heading are HTML. */
export type WelcomeOffer = Readonly<
  Partial<
    Record<`section${Place}${'Heading' | 'Subheading' | 'AdditionalText'}`, string> &
      Record<'heading' | 'amount' | 'contentSlider' | 'contentSliderEsport', string> &
      Record<`${ExtraContent}${'Button' | 'Content'}`, string> &
      Record<`section${Place}Content`, readonly WelcomeBox[]>
  >
>;

/** What opens at the end of the page. */
export type ExtraContent = 'terms' | 'faq';

export interface WelcomeBox {
  readonly boxTitle?: string;
  readonly boxContent?: string;
}

export interface WelcomeSection {
  readonly name: string;
  readonly heading?: string;
  readonly subheading?: string;
  readonly boxes: readonly WelcomeBox[];
  readonly text?: string;
}

const sections: readonly (readonly [Place, string])[] = [
  ['One', 'get-bonus'],
  ['Two', 'second-deposit'],
  ['Three', 'no-risk'],
  ['Four', 'small-bonus'],
];

/** The four sections; one of them has a second heading. */
export function readWelcomeSections(offer: WelcomeOffer, withSubheading: Place): WelcomeSection[] {
  return sections.map(([place, name]) => ({
    name,
    heading: offer[`section${place}Heading`],
    subheading: place === withSubheading ? offer[`section${place}Subheading`] : undefined,
    boxes: entriesOf(offer[`section${place}Content`], isObject),
    text: offer[`section${place}AdditionalText`],
  }));
}
