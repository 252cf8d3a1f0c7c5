import { isAppPath, isWebAddress } from './address';

describe('addresses from outside', () => {
  it.each([
    ['https://example.com/a?b#c', 'web'],
    ['HTTP://example.com', 'web'],
    ['/br/ao vivo/?a=https://example.com', 'path'],
    ['br/ajuda#topo', 'path'],
    ['//example.com/br/', 'neither'],
    ['/\\example.com', 'neither'],
    ['/\t/example.com', 'neither'],
    ['javascript:alert(1)', 'neither'],
    [' java\nscript:alert(1)', 'neither'],
    ['data:text/html,x', 'neither'],
    ['https:br/ajuda', 'web'],
    ['https://', 'neither'],
  ])('reads %j as %s', (address, kind) => {
    expect([isWebAddress(address), isAppPath(address)]).toEqual([kind === 'web', kind === 'path']);
  });
});
