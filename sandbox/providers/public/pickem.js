/** Stands in for the provider of the pick'em game: it says who plays, and asks guests to sign in. */
customElements.define(
  'cms-pickem',
  class extends HTMLElement {
    static observedAttributes = ['lang', 'status', 'login', 'userid', 'session'];

    connectedCallback() {
      this.draw();
    }

    attributeChangedCallback() {
      this.draw();
    }

    draw() {
      const isSignedIn = this.getAttribute('status') === 'logged';
      const text = document.createElement('p');
      text.textContent = isSignedIn ? `Palpites de ${this.getAttribute('login')}` : 'Entre para dar os seus palpites.';
      const button = Object.assign(document.createElement('button'), { type: 'button', textContent: 'Jogar' });
      button.onclick = () => isSignedIn || this.dispatchEvent(new CustomEvent('doOpenLogin'));
      this.replaceChildren(text, button);
    }
  },
);
