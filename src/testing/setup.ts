import { phoneBrowser } from '@editions/phone-browser';

// Every unit test runs as the default edition; a test of another one provides its own `EnvironmentHelper`.
window.appConfig = phoneBrowser('http://localhost');

// jsdom has no media queries: none matches.
window.matchMedia ??= (media) => Object.assign(new EventTarget(), { matches: false, media }) as MediaQueryList;
