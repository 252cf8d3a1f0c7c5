/**
 * Stands in for the provider of boosted odds: with a key it offers the first market of the match once more. A press on
 * one of its odds is told to the page, which keeps the betslip. A page that hands over no markets names the match.
 */
const provider = new URL('.', document.currentScript.src);

customElements.define(
  'betbooster-widget',
  class extends HTMLElement {
    static observedAttributes = ['apikey', 'betmarkets', 'oddsformat', 'matchid', 'activeselections'];

    async attributeChangedCallback() {
      const drawing = (this.drawing = {});
      const [market] = this.getAttribute('apikey') ? await this.readMarkets() : [];
      if (drawing !== this.drawing) {
        return;
      }
      if (!market) {
        this.replaceChildren();
        return;
      }
      const title = document.createElement('p');
      title.textContent = `Em destaque: ${market.name}`;
      const odds = document.createElement('div');
      odds.style.cssText = 'display:flex;gap:4px;margin-top:8px';
      odds.append(...market.bets.map((bet) => this.button(market.id, bet)));
      this.style.cssText = 'display:block;padding:12px 16px;background:var(--kv-band);font:var(--kv-type-small)';
      this.replaceChildren(title, odds);
    }

    async readMarkets() {
      const markets = this.getAttribute('betmarkets');
      if (markets !== null) {
        return JSON.parse(markets);
      }
      const match = this.getAttribute('matchid');
      const chosen = this.getAttribute('activeselections')?.split(',') ?? [];
      const answer = match ? await (await fetch(new URL(`boosts/${match}`, provider))).json() : [];
      return answer.map((market) => ({
        ...market,
        bets: market.bets.map((bet) => ({ ...bet, active: chosen.includes(String(bet.id)) })),
      }));
    }

    button(marketId, { id, name, odds, active }) {
      const button = Object.assign(document.createElement('button'), {
        type: 'button',
        textContent: `${name} ${odds}`,
      });
      button.style.cssText = `flex:1;min-height:44px;border:1px solid;border-radius:4px;font:inherit;text-align:center;color:inherit;
        background:${active ? 'var(--kv-wash)' : 'var(--kv-paper)'}`;
      button.ariaPressed = String(active);
      button.onclick = () => this.dispatchEvent(new CustomEvent('doSelectBet', { detail: [marketId, id] }));
      return button;
    }
  },
);
