/**
 * Stands in for the provider of the live chat: one round button, and a box that says whom the chat was told of.
 */
(() => {
  // The box sits 68 pixels above the bars at the foot of the page: 12 below the button, 44 for the
  // button and 12 between the two.
  const style = `
    .chat-stand-in {
      position: fixed; left: 12px; bottom: calc(var(--kv-nav, 56px) + var(--kv-foot, 0px) + 12px); z-index: 40;
      width: 44px; height: 44px; border: 1px solid #6f7b8c; border-radius: 50%;
      background: #fff; color: #12151c; font: 600 12px sans-serif;
    }
    .chat-stand-in-box {
      position: fixed; left: 12px; bottom: calc(var(--kv-nav, 56px) + var(--kv-foot, 0px) + 68px); z-index: 40;
      width: min(280px, calc(100vw - 24px)); padding: 16px; border: 1px solid #6f7b8c; border-radius: 8px;
      background: #fff; color: #12151c; font: 15px sans-serif;
    }`;
  document.head.append(Object.assign(document.createElement('style'), { textContent: style }));

  let user = {};
  let buttons = 0;
  let box;

  const instance = {
    isMobileBrowser: false,
    openedWidget: undefined,
    elements: [],
    hasOpenedWidget: () => !!box,
    // Goes through `instance` rather than `this`, because it also serves as a bare click handler.
    // `box` and `openedWidget` are cleared together, so that the guard in `onClick` and the page
    // agree.
    closeOpenedWidget() {
      box?.remove();
      box = instance.openedWidget = undefined;
    },
    getAllWidget: (id) => instance.elements.filter(({ buttonId }) => buttonId === id),
    removeWidget: () => undefined,
    getUserDetails: () => user,
  };

  function open(chatId) {
    // Joins the names that are there, so a first name alone is enough. They are read on opening:
    // details set later don't alter an open box.
    const name = [user.firstName, user.lastName].filter(Boolean).join(' ') || 'visitante';
    box = Object.assign(document.createElement('div'), { id: `box-${chatId}`, className: 'chat-stand-in-box' });
    box.setAttribute('role', 'dialog');
    box.setAttribute('aria-label', 'Chat');
    const text = Object.assign(document.createElement('p'), { textContent: `Olá, ${name}!` });
    const close = Object.assign(document.createElement('button'), { type: 'button', textContent: 'Fechar' });
    close.onclick = instance.closeOpenedWidget;
    box.append(text, close);
    document.body.append(box);
    instance.openedWidget = box;
  }

  window.LiveAgent = {
    instance,
    clearAllUserDetails: () => (user = {}),
    // Replaces all three details each time: a name left out becomes undefined, not the earlier
    // one.
    setUserDetails: (email, firstName, lastName) => (user = { ...user, email, firstName, lastName }),
    addContactField: () => undefined,
    createButton(chatId, anchor) {
      const id = `b${++buttons}`;
      const button = Object.assign(document.createElement('button'), {
        id,
        type: 'button',
        className: 'chat-stand-in',
        textContent: 'Chat',
      });
      // All buttons share one box, so a press while it is open does nothing.
      const onClick = () => box || open(chatId);
      button.onclick = onClick;
      button.dataset['chat'] = chatId;
      anchor.after(button);
      // `getAllWidget` finds this entry by the id that `createButton` returns, such as `b1` for
      // the first button.
      instance.elements.push({ buttonId: id, form: { id: `form-${id}` }, chat: { id: `box-${chatId}` } });
      return { elementId: id, getId: () => id, onClick };
    },
  };
})();
