/** Stands in for the operator's content elements: the fan page asks for a team, and remembers it while it is open. */
customElements.define(
  'cms-lp-super-fan',
  class extends HTMLElement {
    connectedCallback() {
      this.innerHTML = `
        <section class="sb-text">
          <h1>Página do superfã</h1>
          <p role="status">Escolha a sua equipe.</p>
        </section>`;
      for (const team of ['Unidos do Cais', 'Real Planalto', 'Atlético Serrano']) {
        const button = Object.assign(document.createElement('button'), { type: 'button', textContent: team });
        button.className = 'btn btn--big';
        button.onclick = () => (this.querySelector('[role=status]').textContent = `Você torce pela equipe ${team}.`);
        this.append(button);
      }
    }
  },
);
