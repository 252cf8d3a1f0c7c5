/** What the elements for money in and out draw, in the page itself, whose styles and icons they use. */
const api = new URL('../payment/elements/', import.meta.url);

const styles = `
  <style>
    .deposit__amount { padding: var(--kv-s4) var(--kv-gutter); border-bottom: 1px solid var(--kv-line); background: var(--kv-paper); }
    .deposit__amount .input-wrapp { margin: var(--kv-s3) 0 0; }
    .deposit__title { padding: var(--kv-s4) var(--kv-gutter) var(--kv-s2); font: var(--kv-type-title); }
    .deposit__title::first-letter { text-transform: var(--kv-case-first); }
    .deposit .choices { border-top: 1px solid var(--kv-line); }
    .deposit__end { display: grid; justify-items: start; gap: var(--kv-s3); padding: var(--kv-s4) var(--kv-gutter); background: var(--kv-paper); }
  </style>`;

const codeField = `
  <div class="input-wrapp">
    <label class="field__label" for="deposit-code">código do bônus</label>
    <input class="input" id="deposit-code" name="code" autocomplete="off" />
  </div>`;

const loader =
  '<div class="sb-loader" role="status" aria-label="Carregando"><div></div><div></div><div></div><div></div></div>';

/**
 * What differs between the two payments. The keys are the names that drawPayment accepts, and each
 * address is resolved against the API's base.
 */
const kinds = {
  deposit: {
    address: 'deposit/',
    label: 'valor do depósito',
    question: 'como você quer pagar?',
    action: 'depositar',
    visitor: 'Entre na sua conta para depositar.',
    done: (sum) => `Seu depósito de ${sum} foi creditado.`,
    another: 'fazer outro depósito',
    unknown: 'Não sabemos se o depósito foi feito.',
  },
  withdrawal: {
    address: 'withdrawal/',
    label: 'valor da retirada',
    question: 'como você quer receber?',
    action: 'sacar',
    visitor: 'Entre na sua conta para sacar.',
    done: (sum) => `Sua retirada de ${sum} está em processamento.`,
    another: 'fazer outra retirada',
    unknown: 'Não sabemos se a retirada foi pedida.',
  },
};

/** The form for a payment: "deposit" or "withdrawal". The address may bring a code, which counts for one deposit. */
export async function drawPayment(element, name, code = new URLSearchParams(location.search).get('coupon_code') ?? '') {
  const kind = kinds[name];
  element.innerHTML = loader;
  const answer = await ask(kind.address);
  // The user may have left while the answer was on its way; nothing is drawn into an element that
  // is gone.
  if (!element.isConnected) {
    return;
  }
  // Tested before isRefused, which is true for a 403 as well, so that a visitor is offered the
  // login and not a retry.
  if (answer.status === 403) {
    const button = drawEnd(element, kind.visitor, 'entrar');
    button.addEventListener('click', () => window.ngRouterNavigateModalOutlet('login-mobile'));
  } else if (answer.isRefused) {
    const button = drawEnd(element, 'Não foi possível carregar.', 'tentar novamente', 'alert');
    button.addEventListener('click', () => drawPayment(element, name, code));
  } else {
    drawForm(element, name, answer.body, code);
  }
}

function drawForm(element, name, { currency, ways }, code) {
  const kind = kinds[name];
  const isCodeAskedFor = new URLSearchParams(location.search).has('promocodeView');
  // Withdrawals have no code field. A deposit shows it when a code came along, or empty when the
  // address has promocodeView.
  const isCodeWanted = name === 'deposit' && (code !== '' || isCodeAskedFor);
  element.innerHTML = `${styles}
    <form class="deposit" novalidate>
      <div class="deposit__amount">
        <label class="field__label" for="${name}-amount">${kind.label}</label>
        <div class="amount-field">
          <input class="input" id="${name}-amount" name="amount" inputmode="decimal" autocomplete="off" value="100" />
          <span class="amount-field__currency">${currency}</span>
        </div>
        <div class="amounts">
          ${[20, 50, 100, 200].map((sum) => `<button type="button" class="btn" value="${sum}">${sum}</button>`).join('')}
        </div>
        ${isCodeWanted ? codeField : ''}
      </div>
      <h2 class="deposit__title">${kind.question}</h2>
      <div class="choices" role="radiogroup" aria-label="${kind.question}">${ways.map(choice).join('')}</div>
      <p class="page-note" hidden>
        <button type="button" class="btn btn--quiet" data-bank>incluir conta bancária</button>
      </p>
      <div role="alert"></div>
      <div class="page-action"><button class="btn btn--big btn--main"></button></div>
    </form>`;
  const form = element.querySelector('form');
  const send = form.querySelector('.btn--main');
  const alert = form.querySelector('[role=alert]');
  const { amount } = form.elements;
  if (isCodeWanted) {
    // Set as a property and not written into the template, because the code can come from the
    // address and might contain markup.
    form.elements.code.value = code;
  }
  // The first way is chosen in advance, so the form needs at least one.
  let way = ways[0];

  // Derives the button's text, the chosen way and the bank note from the amount and way, so it
  // must run after either changes. An unreadable amount is NaN, which is not above 0, and leaves
  // the bare verb on the button.
  const update = () => {
    const sum = readAmount(amount.value);
    send.textContent = sum > 0 ? `${kind.action} ${sum.toFixed(2)} ${currency}` : kind.action;
    for (const button of form.querySelectorAll('.choice')) {
      const isChosen = Number(button.value) === way.id;
      button.classList.toggle('is-active', isChosen);
      button.setAttribute('aria-checked', String(isChosen));
    }
    form.querySelector('.page-note').hidden = name !== 'withdrawal' || way.icon !== 'bank';
  };
  update();

  amount.addEventListener('input', update);
  // One listener serves the buttons, and closest finds the button when the click lands on an icon
  // or text inside it. Setting the amount from code fires no input event, hence the update at the
  // end.
  form.addEventListener('click', ({ target }) => {
    const button = target.closest('button');
    if (button?.closest('.amounts')) {
      amount.value = button.value;
    } else if (button?.matches('.choice')) {
      way = ways.find(({ id }) => id === Number(button.value));
    } else if (button?.matches('[data-bank]')) {
      window.ngRouterNavigateModalOutlet('add-bank-account');
    }
    update();
  });
  form.addEventListener('submit', async (event) => {
    event.preventDefault();
    // One press, one payment.
    if (send.disabled) {
      return;
    }
    send.disabled = true;
    alert.textContent = '';
    // Read once before the request, so the confirmation names the sum that was sent even if the
    // field is edited meanwhile.
    const sum = readAmount(amount.value);
    const answer = await ask(kind.address, { amount: sum, way: way.id, code: form.elements.code?.value.trim() ?? '' });
    if (!answer.isRefused) {
      drawEnd(element, kind.done(`${sum.toFixed(2)} ${currency}`), kind.another, 'status').addEventListener(
        'click',
        () => drawPayment(element, name, ''),
      );
    } else if (answer.status >= 400 && answer.status < 500) {
      // A 4xx is a clear refusal, so the form keeps its entries and may be sent again. Status 0
      // and 5xx leave the outcome open and take the branch below.
      send.disabled = false;
      showError(alert, answer.body?.error_message ?? 'Não foi possível concluir. Tente novamente.');
    } else {
      // It may have been booked: nobody should pay twice.
      drawEnd(element, `${kind.unknown} Veja antes de tentar de novo.`, 'todas as operações', 'alert').addEventListener(
        'click',
        () => window.ngRouterNavigateByUrl('/br/pagamentos/histórico'),
      );
    }
  });
}

/** What people mean who write as they do here: "1.000,50" is 1000.5. What is no amount is NaN, such as "100,500". */
function readAmount(text) {
  // Group 1 is the whole part, either grouped in threes by one repeated separator or plain digits;
  // group 3 is the decimals. "1.000" is 1000 and "1,000.50" is 1000.5, while the lookahead turns
  // down "1,000", which could mean either.
  const [, whole = '', , decimals = ''] =
    /^(?!\d+,\d{3}$)([1-9]\d{0,2}([.,])\d{3}(?:\2\d{3})*|\d+)([.,]\d{0,2})?$/.exec(text.trim()) ?? [];
  // Tests the text and not the number, so "0" gives 0 and only a failed match gives NaN.
  return whole ? Number(whole.replace(/[.,]/g, '') + decimals.replace(',', '.')) : NaN;
}

/**
 * The value carries the id as text, which is why the form compares it through Number. No choice is
 * marked here; the first update does that.
 */
function choice({ id, name, note, icon }) {
  return `<button type="button" role="radio" class="choice radio-wrapp" value="${id}">
    <zvk-icon name="${icon}"></zvk-icon>
    <span class="choice__text">${name}<small>${note}</small></span>
    <span class="radio"></span>
  </button>`;
}

/**
 * The message can come from the server, so it is set as text after the markup stands.
 */
function showError(place, text) {
  place.innerHTML = '<p class="page-note"><span class="kr-form-error"></span></p>';
  place.querySelector('span').textContent = text;
}

/** A sentence and the one thing to do next. */
function drawEnd(element, text, action, role = 'note') {
  // Replaces everything in the element, the form and its listeners included. Callers attach the
  // next step to the button that is returned.
  element.innerHTML = `${styles}
    <div class="deposit__end">
      <p role="${role}"></p>
      <button type="button" class="btn btn--main">${action}</button>
    </div>`;
  element.querySelector('p').textContent = text;
  // It is shorter than the form, from whose lower end the user may come. Who has left the page stays where they are.
  if (element.isConnected) {
    window.scrollTo(0, 0);
  }
  return element.querySelector('button');
}

/** The withdrawals that were paid or cancelled. Who has none sees nothing. */
export async function drawWithdrawals(element) {
  const { body, isRefused } = await ask('withdrawals/');
  // The refusal is tested first, since a broken connection brings no body whose length could be
  // read.
  if (isRefused || body.length === 0) {
    return;
  }
  // Each branch of the condition finishes the class attribute and the opening tag before it gives
  // the word, so the quotes only balance with both halves together.
  const row = ({ date, way, sum, isPaid }) => `
    <tr>
      <td>${date}</td>
      <td>${way.toUpperCase()}</td>
      <td class="is-number">${sum}</td>
      <td class="is-number"><span class="state-word ${isPaid ? 'green">Paga' : 'orange">Cancelada'}</span></td>
    </tr>`;
  element.innerHTML = `
    <h2 class="sb-headline"><span class="sb-headline__title">histórico de retiradas</span></h2>
    <table class="sb-table"><tbody>${body.map(row).join('')}</tbody></table>`;
  // Sent only once a table stands. The event doesn't bubble, so it has to be listened for on the
  // element itself.
  element.dispatchEvent(new CustomEvent('doOnLoad'));
}

/** With values it sends them. A connection that breaks counts as a refusal without a status. */
export async function ask(address, values) {
  // From "a=1; csrftoken=xyz" this finds the second part, and the slice below leaves "xyz".
  // Without the cookie the header is sent empty.
  const token = document.cookie.split('; ').find((cookie) => cookie.startsWith('csrftoken='));
  try {
    const response = await fetch(new URL(address, api), {
      credentials: 'include',
      ...(values && { method: 'POST', body: new URLSearchParams(values) }),
      headers: { 'X-CSRFToken': token?.slice('csrftoken='.length) ?? '' },
      signal: AbortSignal.timeout(30_000),
    });
    // The body is awaited inside the try, so an answer that isn't JSON ends as status 0 too, even
    // after a 200. A payment then counts as unknown and not as done.
    return { status: response.status, isRefused: !response.ok, body: await response.json() };
  } catch {
    return { status: 0, isRefused: true };
  }
}
