/** Groups that have no icon of their own, with the label whose icon they show. */
const ALTERNATIVES = new Map([
  ['australian-rules', 'aussie-rules'],
  ...[
    'elisa-invitational',
    'esl-challenger',
    'lvp-superliga',
    'esl-pro-league',
    'esl-masters-espana',
    'svenska-elitserien',
    'master-league-portugal',
    'esl-anz-championship',
    'esl-benelux-championship',
    'esl-championnat-national-summer',
    'liga-de-videojuegos-profesional-unity-league',
    'eastern-european-masters',
    'cct-central-europe-series',
  ].map((label) => [label, 'counter-strike-go'] as const),
  ['prime-league', 'league-of-legends'],
  ['european-masters-summer', 'league-of-legends'],
]);

export function getAlternativeLabel(label: string): string {
  return ALTERNATIVES.get(label) ?? label;
}
