/*
 * Describes one brand as plain data, with two traits switched on.
 */
import type { Brand } from '@environments';

export const zizovoriv: Brand = {
  brand: 'zizovoriv',
  brandName: 'Zizovoriv',
  brandShortName: 'Zizovoriv',
  traits: {
    hasWholeLimits: true,
    hasAccountMenu: true,
  },
};
