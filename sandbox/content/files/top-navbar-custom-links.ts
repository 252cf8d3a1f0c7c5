/** Entries that editors add to the strip under the header. */
export const topNavbarCustomLinks = (): unknown => [
  { url: '/br/promocoes', title: 'Promoções', cssClasses: '' },
  { url: '/br/ao vivo/', title: 'Vários ao vivo', cssClasses: '' },
];
