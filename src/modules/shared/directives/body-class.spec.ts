import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BodyClass } from './body-class';

@BodyClass(['everywhere', ''])
@BodyClass(['only-tessaro'], ['tessaro'])
@Component({ selector: 'plain-page', template: '' })
class PlainPage {}

const calls: string[] = [];

@BodyClass(['with-hooks'])
@Component({ selector: 'page-with-hooks', template: '' })
class PageWithHooks {
  ngOnInit(): void {
    calls.push(`start ${document.body.classList.contains('with-hooks')}`);
  }
  ngOnDestroy(): void {
    calls.push(`end ${document.body.classList.contains('with-hooks')}`);
  }
}

describe('BodyClass', () => {
  it('marks the body while the component lives, in the brands named', () => {
    const fixture = TestBed.createComponent(PlainPage);
    fixture.detectChanges();
    expect(document.body.classList).toContain('everywhere');
    expect(document.body.classList).not.toContain('only-tessaro');

    document.body.classList.add('only-tessaro');
    fixture.destroy();
    expect(document.body.classList).not.toContain('everywhere');
    expect(document.body.classList).not.toContain('only-tessaro');
  });

  it("runs before the component's own start and end", () => {
    const fixture = TestBed.createComponent(PageWithHooks);
    fixture.detectChanges();
    fixture.destroy();
    expect(calls).toEqual(['start true', 'end false']);
  });
});
