// @ts-check
/**
 * Stands in for the shell of the phone app: `window.phoneBridge` is what the app finds, `window.scriptedPhone` plays
 * the phone's user, as in `scriptedPhone.fire('backbutton')`.
 */
(() => {
  /** @typedef {import('../../src/modules/shared/phone-bridge/phone-bridge').PhoneBridge} PhoneBridge */
  /** @typedef {import('../../src/modules/shared/phone-bridge/phone-bridge').DeepLink} DeepLink */
  /** @typedef {import('../../src/modules/shared/phone-bridge/push-messages').PushNotification} PushNotification */
  /** @typedef {import('../../src/modules/shared/phone-bridge/in-app-browser').InAppBrowserListener} Listener */
  /** @typedef {import('../../src/modules/shared/phone-bridge/in-app-browser').InAppBrowserWindow} InAppBrowserWindow */
  /** @typedef {import('./scripted-phone').ScriptedBrowser} ScriptedBrowser */
  /** @typedef {import('./scripted-phone').ScriptedPhone} ScriptedPhone */

  const page = document;
  /** @type {((link: DeepLink) => void) | undefined} */
  let followLink;
  /** @type {Map<string, Blob>} */
  const files = new Map();
  /** @type {string[]} */
  const installedPackages = [];
  /** @type {import('../../src/modules/shared/phone-bridge/phone-bridge').PhoneShare[]} */
  const shared = [];
  /** @type {((notification: PushNotification) => void) | undefined} */
  let openNotification;

  const phone = {
    /** @type {ScriptedBrowser | undefined} */
    browser: undefined,
    files,
    installedPackages,
    shared,
    /** @type {ScriptedPhone['failures']} */
    failures: {},
    isAppClosed: false,
    hasFinger: true,
    /** @param {string} event */
    fire: (event) => page.dispatchEvent(new Event(event)),
    /** @param {string} url */
    openLink: (url) => followLink?.({ url }),
    /** @param {PushNotification} notification */
    openNotification: (notification) => openNotification?.(notification),
  };

  /** @param {keyof ScriptedPhone['failures']} plugin */
  function failIfTold(plugin) {
    const message = phone.failures[plugin];
    if (message) {
      throw new Error(message);
    }
  }

  /** A window above the app. It shows pages of this machine, and of any other one only the address. */
  class BrowserWindow {
    /** @type {Map<string, Set<Listener>>} */
    listeners = new Map();
    frame = page.createElement('iframe');
    bar = page.createElement('button');
    dialog = page.createElement('dialog');

    /** @param {string} address @param {string} target @param {string} options */
    constructor(address, target, options) {
      this.address = address;
      this.target = target;
      this.options = options;
      this.dialog.style.cssText =
        'inset: 0; width: 100%; height: 100%; max-width: none; max-height: none; padding: 0; border: 0';
      this.bar.style.cssText = 'display: block; width: 100%; padding: 12px; overflow-wrap: anywhere';
      this.frame.style.cssText = 'width: 100%; height: 90%; border: 0';
      this.dialog.append(this.bar, this.frame);
      this.bar.addEventListener('click', () => this.close());
      this.dialog.addEventListener('close', () => this.leave());
      page.body.append(this.dialog);
      this.dialog.showModal();
      // Its opener listens from now on.
      setTimeout(() => this.load(address));
    }

    /** @param {string} name @param {Listener} listener */
    addEventListener(name, listener) {
      this.listeners.set(name, (this.listeners.get(name) ?? new Set()).add(listener));
    }

    /** @param {string} name @param {Listener} listener */
    removeEventListener(name, listener) {
      this.listeners.get(name)?.delete(listener);
    }

    /** @param {string} name @param {Parameters<Listener>[0]} event */
    fire(name, event = {}) {
      [...(this.listeners.get(name) ?? [])].forEach((listener) => listener(event));
    }

    /** @param {string} url */
    load(url) {
      const load = () => this.show(url);
      if (this.options.includes('beforeload=yes')) {
        this.fire('beforeload', { url, load });
      } else {
        load();
      }
    }

    /** @param {string} url */
    show(url) {
      this.address = url;
      this.bar.textContent = `✕ ${url}`;
      this.frame.src = /(^|\.)localhost$/.test(new URL(url).hostname) ? url : 'about:blank';
      this.fire('loadstart', { url });
    }

    close() {
      this.dialog.close();
    }

    leave() {
      this.dialog.remove();
      if (phone.browser === this) {
        phone.browser = undefined;
      }
      this.fire('exit');
    }
  }

  /** @type {PhoneBridge} */
  const bridge = {
    device: { model: 'Moto G 60', platform: 'Android', uuid: 'b6f1c2d4' },
    app: { close: () => void (phone.isAppClosed = true) },
    deepLinks: { onLink: (listener) => void (followLink = listener) },
    immersiveScreen: {
      isSupported: async () => true,
      isImmersiveModeSupported: async () => true,
      immersiveMode: async () => undefined,
      showSystemUI: async () => undefined,
    },
    keyboard: { automaticScrollToTopOnHiding: false },
    permissions: { request: async () => true },
    inAppBrowser: {
      open: (address, target, options = '') => (phone.browser = new BrowserWindow(address, target, options)),
    },
    files: {
      privateDirectory: async () => ({
        getFile: async (name) => ({
          createWriter: async () => {
            failIfTold('files');
            files.set(name, new Blob());
            return {
              write: async (bytes) => {
                failIfTold('files');
                files.set(name, new Blob([files.get(name) ?? '', bytes]));
              },
            };
          },
        }),
      }),
    },
    packageInstaller: {
      install: async (fileName) => {
        failIfTold('packageInstaller');
        if (!files.has(fileName)) {
          throw new Error(`There is no file ${fileName}.`);
        }
        installedPackages.push(fileName);
      },
    },
    sharing: {
      share: async (content) => {
        failIfTold('sharing');
        shared.push(content);
      },
    },
    pushMessages: {
      onBackgroundMessage: (handler) => void (openNotification = handler),
      onForegroundMessage: () => undefined,
      requestPermission: async () => undefined,
      getToken: async () => 'moto-g-60',
      revokeToken: async () => undefined,
      setBadge: async () => undefined,
    },
  };

  // The web view of a phone app has none of its own.
  Reflect.deleteProperty(window, 'Notification');
  window.phoneBridge = bridge;
  window.scriptedPhone = phone;
  page.addEventListener('DOMContentLoaded', () => phone.fire('deviceready'));
})();
