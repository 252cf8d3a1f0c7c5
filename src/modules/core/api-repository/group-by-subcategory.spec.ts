import { Recommendation } from '@modules/core/api-providers/recommendation';
import { groupBySubcategory } from './group-by-subcategory';
import { RecommendationType } from './recommendation-type.enum';

it('groups recommendations by subcategory, in the order of their texts, the general group last', () => {
  const recommendations = [
    new Recommendation(1, 'league', 'top', 'regular', 5),
    new Recommendation(2, 'league', '', 'regular', 1),
    new Recommendation(3, 'league', 'league', 'regular', 3),
    new Recommendation(4, 'league', 'top', 'regular', 2),
    new Recommendation(5, 'league', '2026', 'regular', 9),
    new Recommendation(6, 'league', 'cs', 'esport', 1),
  ];
  const idsOf = (type: RecommendationType) =>
    [...groupBySubcategory(recommendations, type)].map(([name, list]) => [
      name,
      list.map(({ subjectId }) => subjectId),
    ]);

  expect(idsOf(RecommendationType.regular)).toEqual([
    ['2026', [5]],
    ['league', [3]],
    ['top', [4, 1]],
    ['', [2]],
  ]);
  expect(idsOf(RecommendationType.esport)).toEqual([['cs', [6]]]);
});
