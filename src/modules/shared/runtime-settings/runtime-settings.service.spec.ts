/*
 * Collects what the service tells its subscribers, with and without the setting that ties the
 * offer to a signed-in user.
 */
import { TestBed } from '@angular/core/testing';
import { RuntimeSettingsService } from './runtime-settings.service';

describe('the match offer', () => {
  afterEach(() => delete window.runtimeSettings);

  const follow = () => {
    const values: unknown[] = [];
    TestBed.inject(RuntimeSettingsService)
      .isMatchOfferEnabled()
      .subscribe((enabled) => values.push(enabled));
    return values;
  };

  it('is open to everybody', () => expect(follow()).toEqual([true]));

  it('waits for a signed-in user where the embedding page wants that', () => {
    // The service reads the settings once, when it is created, so they must be in place before the
    // first inject.
    window.runtimeSettings = { matchOfferForLoggedOnly: true };
    const first = follow();
    document.dispatchEvent(new CustomEvent('isLoggedIn', { detail: true }));
    expect(first).toEqual([undefined, true]);
    // A later subscriber starts with the remembered answer and needs no new event.
    expect(follow()).toEqual([true]);
  });
});
