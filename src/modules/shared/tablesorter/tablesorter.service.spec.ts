import { TablesorterService } from './tablesorter.service';

it('sorts by the value at a path, leaves equal records in their order, and tells of it', () => {
  const service = new TablesorterService();
  const messages: unknown[] = [];
  service.getMessage().subscribe((message) => messages.push(message));
  const list = [
    { id: 1, a: { b: 0 } },
    { id: 2, a: { b: 5 } },
    { id: 3, a: { b: 0 } },
    { id: 4, a: { b: -1 } },
  ];
  const sorted = (isDescending: boolean) => {
    service.sortBy(list, 'a.b', isDescending);
    return list.map(({ id }) => id);
  };
  expect([sorted(false), sorted(true)]).toEqual([
    [4, 1, 3, 2],
    [2, 1, 3, 4],
  ]);
  service.sortBy(undefined, '-created', true);
  expect(messages.slice(1)).toEqual([
    { sortedObject: list, property: 'a.b' },
    { sortedObject: undefined, property: '-created' },
  ]);
});
