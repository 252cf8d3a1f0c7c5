/*
 * Checks which blocks of a page remain when one of its sliders is chosen, and where the first
 * slider stands. Each page is spelled as a string with one character per block, so that order and
 * omissions show in the result.
 */
import { readStaticsConfigurable } from '@modules/shared/services/cms/statics/cms-statics-configurable';
import { filterSliders, findFirstSliderIndex } from './filter-sliders';

/** Digits are sliders, letters are other blocks. */
it.each([
  ['a12b', 1, ['a1b', 'a2b']],
  ['1b23', 0, ['1b', 'b2']],
  ['a1', 1, ['a1', 'a']],
  ['ab', -1, ['ab', 'ab']],
])('of the sliders of the page "%s" one is shown', (page, first, shown) => {
  const { content } = readStaticsConfigurable({
    content: [...page].map((title) => ({ kind: /\d/.test(title) ? 'slider' : 'plain-html', title })),
  });
  const show = (chosen: number) => filterSliders(content, chosen).map(({ title }) => title);
  expect(findFirstSliderIndex(content)).toBe(first);
  // Both choices are tried. In "1b23" the second one drops sliders 1 and 3 and gives "b2"; in "a1"
  // it finds no slider, and only "a" is left.
  expect([0, 1].map((chosen) => show(chosen).join(''))).toEqual(shown);
});
