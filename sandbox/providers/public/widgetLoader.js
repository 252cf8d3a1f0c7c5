/** Stands in for the live video player: a dark box that names its stream once it has been started. */
(() => {
  const parameters = new URL(document.currentScript.src).searchParams;
  const container = document.getElementById(parameters.get('containerId'));
  const box = document.createElement('div');
  box.style.cssText = `display:grid;place-items:center;max-width:100%;background:var(--kv-board);color:var(--kv-board-ink)`;
  box.style.width = parameters.get('width');
  box.style.height = parameters.get('height');
  container.replaceChildren(box);

  window.GeniusLivePlayer = { player: { start: (address) => (box.textContent = address) } };
  window.dispatchEvent(
    new CustomEvent('geniussportsmessagebus', { detail: { type: 'player_ready', body: { deliveryType: 'hls' } } }),
  );
})();
