import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { LimitAmountDirective } from './limit-amount.directive';

@Component({ imports: [LimitAmountDirective], template: '<input limitAmount />' })
class FieldComponent {}

it.each([
  ['', '12.000,00', '12000.00'],
  ['', '1.000.000,5', '1000000.5'],
  ['', '10.000,00 BRL', '10000.00'],
  ['', '500,000', '500.00'],
  ['', '1.500,000', '1500.00'],
  ['300.00', '0', '300.00'],
])('a field with "%s" in which "%s" is typed holds %s', (start, keys, amount) => {
  const element: HTMLElement = TestBed.createComponent(FieldComponent).nativeElement;
  const field = element.querySelector('input')!;
  field.value = start;
  field.dispatchEvent(new Event('focus'));
  for (const data of keys) {
    field.value += data;
    field.dispatchEvent(new InputEvent('input', { data }));
  }
  expect(field.value).toBe(amount);
});
