import type { Brand } from '@environments';

export const zizovoriv: Brand = {
  brand: 'zizovoriv',
  traits: {
    hasWholeLimits: true,
    hasAccountMenu: true,
  },
};
