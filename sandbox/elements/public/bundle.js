/**
 * Stands in for the web-components bundle. It draws a box for the dialog that the address names,
 * "#modal-NAME" or "#modal-NAME$ARGUMENT", and asks the app to clear the fragment when the box closes.
 */
(() => {
  const dialogFragment = /^#modal-([^$]+)(?:\$(.*))?$/;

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
      <form method="dialog"><button>Fechar</button></form>
    </dialog>`;

  class ModalOutlet extends HTMLElement {
    follow = () => this.show(location.hash);

    constructor() {
      super();
      this.attachShadow({ mode: 'open' }).innerHTML = box;
      this.dialog = this.shadowRoot.querySelector('dialog');
      this.dialog.addEventListener('close', () => {
        if (dialogFragment.test(location.hash)) {
          tellApp('clearFragment', 'merge');
        }
      });
    }

    connectedCallback() {
      window.navigation?.addEventListener('currententrychange', this.follow);
      window.addEventListener('popstate', this.follow);
      this.follow();
    }

    disconnectedCallback() {
      window.navigation?.removeEventListener('currententrychange', this.follow);
      window.removeEventListener('popstate', this.follow);
    }

    show(fragment) {
      if (fragment === this.shown) {
        return;
      }
      this.shown = fragment;
      const [, name, argument = ''] = dialogFragment.exec(fragment) ?? [];
      if (!name) {
        this.dialog.close();
        return;
      }
      this.shadowRoot.querySelector('h2').textContent = decodeURIComponent(name);
      this.shadowRoot.querySelector('p').textContent = decodeURIComponent(argument);
      if (!this.dialog.open) {
        this.dialog.showModal();
      }
    }
  }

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
        delete this.slugName;
        this.slugName = name;
      }
      this.draw();
    }

    draw() {
      this.textContent = [this.localName, this.name].filter(Boolean).join(' ');
    }
  }

  function tellApp(kind, payload) {
    document.dispatchEvent(new CustomEvent('zvkRouterMessage', { detail: { kind, payload } }));
  }

  customElements.define('el-sb-modal-outlet', ModalOutlet);
  customElements.define('el-sb-modal-primary-column-select', PrimaryColumnSelect);
  for (const name of [
    'cms-site-careers-smart',
    'cms-site-careers-details-smart',
    'cms-site-configurable-smart',
    'landings-affiliate-configurable-standard-view',
    'landings-seo-configurable-standard-view',
    'lottery-one-click-view',
  ]) {
    customElements.define(`el-sb-${name}`, class extends OutsidePage {});
  }
})();
