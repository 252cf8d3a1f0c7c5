/*
 * Checks that tags vanish, line ends become spaces, and escaped markup survives as visible text.
 */
import { plainText } from './plain-text';

it.each([
  ['<p>Leia com <b>cal</b>ma.</p><p>Equipe<br/>Korvano</p>', 'Leia com calma. Equipe Korvano'],
  ['Gr&ecirc;mio &amp; Inter: odds &lt; 2', 'Grêmio & Inter: odds < 2'],
  ['&lt;b&gt;assim&lt;/b&gt;', '<b>assim</b>'],
  ['', ''],
])('reads %s as a line of text', (html, text) => {
  expect(plainText(html)).toBe(text);
});
