// Fills the page's list with 24 advent doors, buttons that swap their day number for a surprise
// when clicked.
(() => {
  const surprises = ['Aposta grátis', 'Odds turbinadas', 'Giros grátis', 'Bônus de depósito'];
  // Read at once, because currentScript is null by the time a later frame calls fill.
  const script = document.currentScript;

  const door = (day) => {
    const button = document.createElement('button');
    button.type = 'button';
    button.textContent = String(day);
    button.setAttribute('aria-pressed', 'false');
    button.addEventListener('click', () => {
      // The remainder picks the surprise: day 5 gives 5 % 4 = 1, the second entry.
      button.textContent = surprises[day % surprises.length];
      button.setAttribute('aria-pressed', 'true');
    });
    const item = document.createElement('li');
    item.append(button);
    return item;
  };

  /** The app may run this script before it has drawn the page. */
  const fill = () => {
    const doors = document.getElementById('advent-doors');
    if (doors) {
      doors.replaceChildren(...Array.from({ length: 24 }, (_, index) => door(index + 1)));
    } else if (script.isConnected) {
      requestAnimationFrame(fill);
    }
  };
  fill();
})();
