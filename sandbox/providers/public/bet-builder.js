/** The bet builder's page: some picks of one match, and a button that tells the page around it their number. */
const form = document.querySelector('form');
const button = document.querySelector('button');
const chosen = () => [...form.querySelectorAll('input:checked')];

function element(name, fields, ...children) {
  const created = Object.assign(document.createElement(name), fields);
  created.append(...children);
  return created;
}

/**
 * Each box keeps its pick's id as value and the odds in `data-odds`, so the listeners below work
 * from the page alone.
 */
function drawMarket({ name, picks }) {
  const lines = picks.map((pick) => {
    const box = element('input', { type: 'checkbox', value: pick.id });
    box.dataset.odds = pick.odds;
    return element('label', {}, box, element('span', {}, pick.name), element('b', {}, pick.odds.toFixed(2)));
  });
  return element('fieldset', {}, element('legend', {}, name), ...lines);
}

// Listening on the form also catches the boxes that are appended at the very end. Odds multiply:
// picks at 1.50 and 2.00 show 3.00, while fewer than two picks disable the button and show no
// product.
form.addEventListener('change', () => {
  const product = chosen().reduce((odds, { dataset }) => odds * Number(dataset.odds), 1);
  button.disabled = chosen().length < 2;
  button.textContent = `Adicionar ao bilhete${button.disabled ? '' : ` (${product.toFixed(2)})`}`;
});

button.addEventListener('click', async () => {
  const answer = await fetch('bet-builder/', {
    method: 'POST',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify({ picks: chosen().map(({ value }) => value) }),
  });
  const { number } = await answer.json();
  // The message is a JSON text, not an object, so the receiver has to parse it.
  parent.postMessage(JSON.stringify({ command: 'addToBetslip', betBuilderData: { Identifier: number } }), '*');
});

const fixture = new URLSearchParams(location.search).get('fixtureid');
/**
 * Top-level `await` works only in a module.
 */
const markets = await (await fetch(`bet-builder/${fixture}`)).json();
form.append(...markets.map(drawMarket));
