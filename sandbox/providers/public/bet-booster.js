/**
 * Stands in for the provider of boosted odds: with a key it offers the first market of the match once more. A press on
 * one of its odds is told to the page, which keeps the betslip.
 */
customElements.define(
  'betbooster-widget',
  class extends HTMLElement {
    static observedAttributes = ['apikey', 'betmarkets', 'oddsformat'];

    attributeChangedCallback() {
      const [market] = this.getAttribute('apikey') ? JSON.parse(this.getAttribute('betmarkets') ?? '[]') : [];
      if (!market) {
        this.replaceChildren();
        return;
      }
      const title = document.createElement('p');
      title.textContent = `Odds turbinadas: ${market.name}`;
      const odds = document.createElement('div');
      odds.style.cssText = 'display:flex;gap:4px;margin-top:8px';
      odds.append(...market.bets.map((bet) => this.button(market.id, bet)));
      this.style.cssText = 'display:block;padding:12px 16px;background:var(--kv-band);font:var(--kv-type-small)';
      this.replaceChildren(title, odds);
    }

    button(marketId, { id, name, odds, active }) {
      const button = Object.assign(document.createElement('button'), {
        type: 'button',
        textContent: `${name} ${odds}`,
      });
      button.style.cssText = `flex:1;min-height:44px;border:1px solid;border-radius:4px;font:inherit;color:inherit;
        background:${active ? 'var(--kv-wash)' : 'var(--kv-paper)'}`;
      button.ariaPressed = String(active);
      button.onclick = () => this.dispatchEvent(new CustomEvent('doSelectBet', { detail: [marketId, id] }));
      return button;
    }
  },
);
