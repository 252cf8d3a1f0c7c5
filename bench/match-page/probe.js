// Runs before the scripts of a page, and notes how long it takes from the tap on a match until odds can be pressed.
{
  window.firstOdds = new Promise((resolve) => {
    const look = (tap) => {
      const isThere = document.querySelector(':is(match-markets-view, markets-group) .odds:enabled');
      requestAnimationFrame(() => (isThere ? resolve(performance.now() - tap) : look(tap)));
    };
    addEventListener('click', ({ timeStamp }) => look(timeStamp), { once: true, capture: true });
  });
}
