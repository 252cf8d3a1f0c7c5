/** Stands in for the game of the same name: it shows how it was started, and has a button that asks for a sign-in. */
let container;

window.startGame = (options) => {
  container = document.querySelector(options.contentElement);
  const title = document.createElement('h1');
  title.textContent = 'Bet on action';
  const player = document.createElement('p');
  player.textContent = options.token ? `Em jogo com ${options.currency}` : 'Entre para jogar';
  const button = document.createElement('button');
  button.type = 'button';
  button.textContent = 'Entrar no jogo';
  button.style.cssText = 'min-height:44px;padding:0 16px;border:1px solid';
  button.onclick = () => window.postMessage({ event: 'show-login-dialog' }, '*');
  container.style.cssText = 'display:grid;justify-items:start;gap:12px;padding:16px';
  container.append(title, player, button);
};

window.stopGame = () => container?.replaceChildren();
