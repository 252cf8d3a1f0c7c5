import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LimitAmountDirective } from './limit-amount.directive';

@Component({ imports: [LimitAmountDirective], template: '<input limitAmount />' })
class FieldComponent {}

/** "<" deletes the digit or sign before the caret, "[" and "]" move the caret to the start and the end. */
function press(field: HTMLInputElement, key: string): void {
  const caret = field.selectionEnd!;
  if (key === '[' || key === ']') {
    field.setSelectionRange(...(key === '[' ? ([0, 0] as const) : ([field.value.length, field.value.length] as const)));
    return;
  }
  field.setRangeText(key === '<' ? '' : key, key === '<' ? caret - 1 : caret, caret, 'end');
  field.dispatchEvent(new InputEvent('input'));
}

it.each([
  ['', '2,500', '2500'],
  ['', '2,500.00', '2500.00'],
  ['', '12.000,00', '12000.00'],
  ['', '1.000.000,5', '1000000.5'],
  ['', '10.000,00 BRL', '10000.00'],
  ['', '1.500,000', '1500.00'],
  ['', '2,5000', '25000'],
  ['', '2,59<00', '2500'],
  ['', '1.009<0.000', '1000000'],
  ['', '1.000<<<<2,500', '2500'],
  ['', '500[2,', '2500'],
  ['', '300,000', '300000'],
  ['', '300,000<', '300.00'],
  ['', '300,0000a<<', '300.00'],
  ['', '1,000,000<', '100000'],
  ['', '10.000<', '1000'],
  ['', '50,00[1.2]0', '1250.00'],
  ['300.00', '0', '300.00'],
  ['300.00', ',0', '300.00'],
  ['300.00', '[1.', '1300.00'],
  ['300.00', '<<<<<<2,500', '2500'],
])('a field with "%s" in which "%s" is typed holds %s', (start, keys, amount) => {
  const element: HTMLElement = TestBed.createComponent(FieldComponent).nativeElement;
  const field = element.querySelector('input')!;
  field.value = start;
  field.dispatchEvent(new Event('focus'));
  field.setSelectionRange(start.length, start.length);
  [...keys].forEach((key) => press(field, key));
  expect(field.value).toBe(amount);
});
