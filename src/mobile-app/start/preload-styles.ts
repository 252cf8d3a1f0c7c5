import { startUpSheets } from './start-up-styles';

// A small script of its own, which runs while the app is still on its way: so the style sheets come beside it.
for (const url of startUpSheets()) {
  const link = document.createElement('link');
  link.rel = 'preload';
  link.as = 'style';
  link.href = url;
  document.head.append(link);
}
