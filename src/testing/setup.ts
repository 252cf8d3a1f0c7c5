import { phoneBrowser } from '@editions/phone-browser';

// Every unit test runs as the default edition; a test of another one provides its own `EnvironmentHelper`.
window.appConfig = phoneBrowser('http://localhost');
