/*
 * Checks which button the pipe picks for each login state, including an unknown one.
 */
import { CmsActionButton } from '@modules/shared/models/cms-action-button';
import { CmsFindActionButtonPipe } from './cms-find-action-button.pipe';

/**
 * The label repeats the state, so the title of the button found tells which state won.
 */
const buttons = (...states: string[]) =>
  CmsActionButton.fromJsonArray(states.map((state) => ({ label: state, state })));

// An exact match wins over "both" wherever it stands in the list.
it.each<[string[], boolean | undefined, string | undefined]>([
  [['both', 'logged-in'], true, 'logged-in'],
  [['both', 'logged-in'], false, 'both'],
  [['logged-out', 'both'], false, 'logged-out'],
  [['logged-out', 'both'], undefined, 'both'],
  [['logged-in'], undefined, undefined],
  [['logged-in'], false, undefined],
  [[], true, undefined],
])('of the buttons %j, somebody who is signed in: %s gets "%s"', (states, isLoggedIn, expected) => {
  expect(new CmsFindActionButtonPipe().transform(buttons(...states), isLoggedIn)?.title).toBe(expected);
});
