/*
 * Runs the generated script against a stubbed chat and a stubbed fetch, and plays the isLoggedIn
 * events of the hosting page. Expected are a button for the guest and one for the user, only the
 * last of two quick changes, and nothing when the details can't be fetched.
 */
import { createLiveChatScript } from './live-chat-script';

it("the script of the live chat shows the provider's button to whom the hosting page names", async () => {
  const chat = {
    instance: { isMobileBrowser: false },
    clearAllUserDetails: vi.fn(),
    setUserDetails: vi.fn(),
    createButton: vi.fn(),
  };
  const user = { first_name: 'Marina', last_name: 'Lopes', email: 'marina@korvano.example', telephone: '11 5555' };
  // Makes a new response for each call, since a body can be read only once.
  const fetchUser = vi.fn(async () => new Response(JSON.stringify(user)));
  vi.stubGlobal('LiveAgent', chat);
  vi.stubGlobal('fetch', fetchUser);
  document.head.append(document.createElement('script'));
  const scriptUrl = 'https://chat.example/scripts/track.js';
  const params = { chatId: 'guest', loggedInChatId: 'user', scriptUrl, userDetailsUrl: '/details' };
  const listen = vi.spyOn(document, 'addEventListener');
  // As the browser runs it: the text alone, with nothing of the file around it.
  new Function(createLiveChatScript(params))();

  const findProvider = () => document.querySelector(`script[src="${scriptUrl}"]`);
  const tell = (isLoggedIn: boolean) => document.dispatchEvent(new CustomEvent('isLoggedIn', { detail: isLoggedIn }));
  for (const isLoggedIn of [false, true]) {
    tell(isLoggedIn);
    const provider = await vi.waitUntil(findProvider);
    provider.dispatchEvent(new Event('load'));
    provider.remove();
  }
  // The second event comes before the details of the first can arrive, so only the guest's button
  // may follow.
  tell(true);
  tell(false);
  await new Promise((resolve) => setTimeout(resolve));
  document.querySelectorAll(`script[src="${scriptUrl}"]`).forEach((provider) => {
    provider.dispatchEvent(new Event('load'));
    provider.remove();
  });
  fetchUser.mockRejectedValue(new TypeError('offline'));
  tell(true);
  await new Promise((resolve) => setTimeout(resolve));

  // The first two come from the loop, the third from the quick change; the offline attempt adds
  // none.
  expect(chat.createButton.mock.calls.map(([id]) => id)).toEqual(['guest', 'user', 'guest']);
  expect(chat.setUserDetails).toHaveBeenCalledExactlyOnceWith('marina@korvano.example', 'Marina', 'Lopes', '11 5555');
  expect([chat.instance.isMobileBrowser, findProvider()]).toEqual([true, null]);
  // The script leaves its listener on the document, so the test finds it through the spy and
  // removes it.
  const [, listener] = listen.mock.calls.find(([type]) => type === 'isLoggedIn')!;
  document.removeEventListener('isLoggedIn', listener as EventListener);
  listen.mockRestore();
  vi.unstubAllGlobals();
});
