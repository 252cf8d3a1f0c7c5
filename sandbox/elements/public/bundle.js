/**
 * Stands in for the web-components bundle. It draws a box for the dialog that the address names,
 * "#modal-NAME" or "#modal-NAME$ARGUMENT", and asks the app to clear the fragment when the box closes.
 */
(() => {
  // Captures the name up to the first "$" and, after it, an optional argument: "#modal-register"
  // gives "register" alone, "#modal-info$Oi" gives "info" and "Oi".
  const dialogFragment = /^#modal-([^$]+)(?:\$(.*))?$/;
  const hints = { register: 'Nesta demonstração, entre como marina, com a senha sandbox-1.' };

  // Goes into a shadow root, which page styles don't enter, though custom properties such as
  // --kv-paper are inherited. The label's grid is limited to :not([hidden]), because a plain
  // display rule would override the hidden attribute.
  const box = `
    <style>
      dialog {
        box-sizing: border-box;
        width: 100%;
        max-width: none;
        margin: auto 0 0;
        padding: var(--kv-s4);
        border: 0;
        border-radius: var(--kv-r3) var(--kv-r3) 0 0;
        background: var(--kv-paper);
        color: var(--kv-ink);
        font: var(--kv-type-body);
      }
      dialog::backdrop {
        background: rgba(18, 21, 28, 0.56);
      }
      h2 {
        margin: 0 0 var(--kv-s2);
        font: var(--kv-type-title);
      }
      p {
        margin: 0 0 var(--kv-s4);
        color: var(--kv-ink-2);
      }
      label:not([hidden]) {
        display: grid;
        gap: var(--kv-s1);
        margin-bottom: var(--kv-s4);
        font: var(--kv-type-small);
      }
      input {
        height: 48px;
        padding: 0 var(--kv-s3);
        border: 1px solid var(--kv-edge);
        border-radius: var(--kv-r1);
        font: var(--kv-type-field);
      }
      button {
        width: 100%;
        height: 48px;
        border: 0;
        border-radius: var(--kv-r1);
        background: var(--kv-pen);
        color: var(--kv-on-pen);
        font: var(--kv-type-label);
        cursor: pointer;
      }
      @media (min-width: 700px) {
        dialog {
          width: 440px;
          margin: auto;
          border-radius: var(--kv-r3);
        }
      }
    </style>
    <dialog aria-labelledby="name">
      <h2 id="name"></h2>
      <p></p>
      <form method="dialog">
        <label hidden>CPF <input name="national_id_number" inputmode="numeric" autocomplete="off" /></label>
        <button>Fechar</button>
      </form>
    </dialog>`;

  class ModalOutlet extends HTMLElement {
    /**
     * An arrow function in a field keeps its "this" and stays one and the same reference, which
     * removing the listeners requires.
     */
    follow = () => this.show(location.hash);

    constructor() {
      super();
      this.attachShadow({ mode: 'open' }).innerHTML = box;
      this.dialog = this.shadowRoot.querySelector('dialog');
      this.field = this.shadowRoot.querySelector('label');
      this.shadowRoot.querySelector('form').addEventListener('submit', (event) => this.sendMissingData(event));
      // Also runs when show closes the box because the fragment has gone. The test then fails, so
      // the app is asked to clear only a fragment that still names a dialog.
      this.dialog.addEventListener('close', () => {
        if (dialogFragment.test(location.hash)) {
          tellApp('clearFragment', 'merge');
        }
      });
    }

    /**
     * The popstate event doesn't fire for pushState, so the Navigation API is used as well where
     * the browser has it. If both report one step, show ignores the second. The direct call
     * handles an address that names a dialog from the start.
     */
    connectedCallback() {
      window.navigation?.addEventListener('currententrychange', this.follow);
      window.addEventListener('popstate', this.follow);
      this.follow();
    }

    disconnectedCallback() {
      window.navigation?.removeEventListener('currententrychange', this.follow);
      window.removeEventListener('popstate', this.follow);
    }

    /** The dialog stays until the operator has what it asks for. */
    async sendMissingData(event) {
      // Without the field there is nothing to send, and the form's own method="dialog" closes the
      // box.
      if (this.field.hidden) {
        return;
      }
      // Has to come before the first await, or the browser closes the dialog at once. The target
      // is read here for the same reason: an event from a shadow tree loses it after dispatch.
      event.preventDefault();
      const form = event.target;
      const { ask } = await import('./payments.js');
      const values = Object.fromEntries(new FormData(form));
      const { body, isRefused } = await ask('missing-data/', values);
      if (isRefused) {
        this.shadowRoot.querySelector('p').textContent = body?.error_message ?? 'Tente novamente.';
      } else {
        // Emptied before closing, so the number isn't still there when the dialog opens again.
        form.reset();
        this.dialog.close();
      }
    }

    show(fragment) {
      if (fragment === this.shown) {
        return;
      }
      // Remembers fragments without a dialog too, so the same dialog can open again after its
      // fragment was cleared.
      this.shown = fragment;
      const [, name, argument = ''] = dialogFragment.exec(fragment) ?? [];
      if (!name) {
        this.dialog.close();
        return;
      }
      this.shadowRoot.querySelector('h2').textContent = decodeURIComponent(name);
      // An argument from the address wins over the built-in hint. Both are set as text, so markup
      // in an address stays inert.
      this.shadowRoot.querySelector('p').textContent = decodeURIComponent(argument) || (hints[name] ?? '');
      const isDataMissing = name === 'missing-user-data';
      this.field.hidden = !isDataMissing;
      this.shadowRoot.querySelector('button').textContent = isDataMissing ? 'Enviar' : 'Fechar';
      // From one dialog to the next the box stays open and only its contents change.
      if (!this.dialog.open) {
        this.dialog.showModal();
      }
    }
  }

  /** What these draw loads with the first of them. */
  const payments = {
    'deposit-selector': ({ drawPayment }, element) => drawPayment(element, 'deposit'),
    'withdraw-selector': ({ drawPayment }, element) => drawPayment(element, 'withdrawal'),
    'piq-withdraw-history': ({ drawWithdrawals }, element) => drawWithdrawals(element),
  };

  /** Shows nothing of its own here. */
  class PrimaryColumnSelect extends HTMLElement {}

  /** A page that the bundle draws: here its own name, and which of the editors' pages it would show. */
  class OutsidePage extends HTMLElement {
    set slugName(name) {
      this.name = name;
      this.draw();
    }

    connectedCallback() {
      if (Object.hasOwn(this, 'slugName')) {
        // The app was here before this script.
        const name = this.slugName;
        // A value set before the upgrade is an own property that hides the setter. It must be
        // deleted before it is assigned again, or draw would never see the name.
        delete this.slugName;
        this.slugName = name;
      }
      this.draw();
    }

    draw() {
      this.textContent = [this.localName, this.name].filter(Boolean).join(' ');
    }
  }

  /** The page of an e-sport league: here the number by which the address names it. */
  class SelectedLeague extends HTMLElement {
    connectedCallback() {
      // Takes the digits that end the path, with or without a slash: "/liga/42/" gives "42".
      const id = /(\d+)\/?$/.exec(location.pathname)?.[1] ?? '';
      this.textContent = `${this.localName} ${id}`;
    }
  }

  function tellApp(kind, payload) {
    document.dispatchEvent(new CustomEvent('zvkRouterMessage', { detail: { kind, payload } }));
  }

  // Defining a tag upgrades the elements already on the page, so their callbacks can run right
  // here. Whatever the classes use must be set up above.
  customElements.define('el-sb-modal-outlet', ModalOutlet);
  customElements.define('el-sb-modal-primary-column-select', PrimaryColumnSelect);
  customElements.define('el-sb-esports-selected-league', SelectedLeague);
  for (const [name, draw] of Object.entries(payments)) {
    customElements.define(
      `el-sb-${name}`,
      class extends HTMLElement {
        async connectedCallback() {
          draw(await import('./payments.js'), this);
        }
      },
    );
  }
  for (const name of [
    'cms-site-careers-smart',
    'cms-site-careers-details-smart',
    'cms-site-configurable-smart',
    'landings-affiliate-configurable-standard-view',
    'landings-seo-configurable-standard-view',
    'lottery-one-click-view',
  ]) {
    // A constructor can be registered for one tag only, hence a new subclass in each round.
    customElements.define(`el-sb-${name}`, class extends OutsidePage {});
  }
})();
