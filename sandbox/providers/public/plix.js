/** The payment provider's page: it tells its own server how the visit ended, and the page around it that it did. */
const query = new URLSearchParams(location.search);
const token = query.get('token');
const valueOf = (id) => document.getElementById(id).value;

document.getElementById('code').textContent = query.has('pay_code') ? `Código ${query.get('pay_code')}` : '';

document.querySelectorAll('button').forEach((button) => {
  button.addEventListener('click', async () => {
    await fetch('plix/outcome', {
      method: 'POST',
      headers: { 'content-type': 'application/json' },
      body: JSON.stringify({ token, login: valueOf('login'), status: valueOf('status') }),
    });
    parent.postMessage(JSON.stringify({ event: button.value, token }), new URL(document.referrer).origin);
  });
  // A press before now would be lost.
  button.disabled = false;
});
