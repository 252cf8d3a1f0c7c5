/**
 * Draws the page of live matches and keeps it current by fetching the whole list again every
 * second. refresh hands each part of the answer to fill, which pairs records with the elements
 * already on the page and lets a draw function update or create them. The chosen sport is kept in
 * sportId, which starts from the page's address, changes with a click on a tab and goes along with
 * each request.
 */
const refreshPeriod = 1000;

const find = (selector, parent = document) => parent.querySelector(selector);
const clone = (id) => find(`#${id}`).content.firstElementChild.cloneNode(true);

/**
 * When the address names no sport, the server chooses one. The active tab is therefore marked by
 * the sportId in the answer, not by this variable.
 */
let sportId = new URLSearchParams(location.search).get('sport') ?? '';

async function refresh() {
  const list = await (await fetch(`live?sport=${sportId}`)).json();
  fill(find('.disciplines-tabs'), list.sports, (sport, tab) => drawSport(sport, tab, list.sportId));
  find('.markets-select__title').textContent = list.market;
  fill(find('primary-column-markers'), captionsOf(list), drawCaption);
  // Heads and matches become one flat list, each head just before its matches; isLeague tells
  // drawing which of the two it has.
  const rows = list.leagues.flatMap((league) => [{ ...league, isLeague: true }, ...league.matches]);
  fill(find('.list'), rows, (row, element) => (row.isLeague ? drawLeague(row, element) : drawMatch(row, element)));
  find('.none').hidden = rows.length > 0;
}

/** One element for each record, in order. An element stays with its record, so that the mark of changed odds plays on. */
function fill(parent, records, draw) {
  const known = new Map([...parent.children].map((element) => [element.dataset.id, element]));
  const elements = records.map((record) => {
    // For a new record the lookup gives undefined, which sets off the draw function's default
    // parameter and so creates the element. The id is looked up as a string because dataset holds
    // strings.
    const element = draw(record, known.get(String(record.id)));
    element.dataset.id = record.id;
    return element;
  });
  // Children are put in anew only if their number or order has changed. Doing it at each refresh
  // would take them out of the document and restart running animations.
  if (elements.length !== known.size || elements.some((element, index) => parent.children[index] !== element)) {
    parent.replaceChildren(...elements);
  }
}

function drawSport({ id, name, label, live }, tab = clone('sport'), chosenId) {
  tab.classList.toggle('is-active', id === chosenId);
  find('.sport-icon', tab).style.setProperty('--icon', `url(/op/pictures/img/icons/sports/${label}.svg)`);
  find('.disciplines-tabs__name', tab).textContent = name;
  find('.live-count', tab).textContent = live;
  tab.onclick = () => {
    sportId = id;
    history.replaceState(null, '', `?sport=${id}`);
    refresh();
  };
  return tab;
}

/** Two captions stand over the outer odds. */
function captionsOf({ captions }) {
  const [first, ...others] = captions;
  // Captions "1" and "2" become "1", "" and "2", which leaves the middle place blank. The index
  // serves as the id that fill needs.
  return (captions.length === 2 ? [first, '', ...others] : captions).map((text, id) => ({ id, text }));
}

function drawCaption({ text }, caption = document.createElement('span')) {
  caption.className = 'markets-indicators__entry';
  caption.textContent = text;
  return caption;
}

function drawLeague({ name, region, flag }, head = clone('league')) {
  find('.league-head__flag', head).style.backgroundImage = `url(/op/pictures/img/countries/${flag}.svg)`;
  find('.league-head__name', head).textContent = `${region}, ${name}`;
  return head;
}

function drawMatch({ clock, sides, odds }, row = clone('match')) {
  find('.board__clock', row).textContent = clock;
  const [names, scores] = [row.querySelectorAll('.sides__name'), row.querySelectorAll('.board__score')];
  sides.forEach(({ name, score }, index) => {
    names[index].textContent = name;
    scores[index].textContent = score;
  });
  const buttons = find('.match-odds', row);
  buttons.classList.toggle('has-two', odds.length === 2);
  fill(
    buttons,
    odds.map((entry, id) => ({ ...entry, id })),
    drawOdds,
  );
  return row;
}

function drawOdds({ value, isOpen }, odds = document.createElement('span')) {
  // A new element has no text yet, so its value is compared with itself and counts as unchanged.
  // Going from 1.50 to 1.75 gives 0.25, an increase.
  const change = Number(value) - Number(odds.textContent || value);
  odds.classList.add('odds');
  odds.classList.toggle('is-suspended', !isOpen);
  // An open price that hasn't changed keeps its mark, so the next refresh doesn't cut the
  // animation short; a suspended one loses it at once.
  if (change !== 0 || !isOpen) {
    odds.classList.toggle('is-increased', isOpen && change > 0);
    odds.classList.toggle('is-decreased', isOpen && change < 0);
    odds.onanimationend = () => odds.classList.remove('is-increased', 'is-decreased');
  }
  odds.textContent = value;
  return odds;
}

// The first drawing has to be finished before the active tab exists and can be scrolled to.
await refresh();
find('.disciplines-tabs .is-active')?.scrollIntoView({ inline: 'center', block: 'nearest' });
setInterval(refresh, refreshPeriod);
