/*
 * Runs the base class through an empty subclass, because an abstract class can't be created by
 * itself. The service is a bare mock, so the test sees just the arguments that openSport hands
 * over.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SportsGroupsService } from '@modules/core/api/classic/sports-groups.service';
import { ClickOutsideScopes } from '@modules/shared/enums/click-outside-scopes.enum';
import { BaseGroupsCompactListMenuComponent } from './base-groups-compact-list-menu.component';

@Component({ template: '' })
class MenuComponent extends BaseGroupsCompactListMenuComponent {}

it('A compact menu closes at a click that is not its own, and opens the page of a group', () => {
  const openSportsGroupFromAnywhere = vi.fn();
  TestBed.configureTestingModule({
    providers: [{ provide: SportsGroupsService, useValue: { openSportsGroupFromAnywhere } }],
  });
  const menu = TestBed.createComponent(MenuComponent).componentInstance;
  const closed = vi.fn();
  menu.closeMenu.subscribe(closed);
  menu.clickOutside({ exception: ClickOutsideScopes.sportsGroupsCompactListComponent });
  expect(closed).not.toHaveBeenCalled();
  // A scope other than the menu's own emits once, with true.
  menu.clickOutside({ exception: ClickOutsideScopes.liveComponent });
  expect(closed.mock.calls).toEqual([[true]]);

  // An object isn't the number 1, even with a single match in it, so no fragment goes along; the
  // plain count 1 below adds one.
  menu.openSport({ id: 5, count: { live: 0, prematch: 1 } });
  menu.openSport({ id: 6, count: 1 });
  expect(openSportsGroupFromAnywhere.mock.calls).toEqual([
    [5, 1, undefined],
    [6, 1, { fragment: 'navFromSingleSportsGroup' }],
  ]);
});
