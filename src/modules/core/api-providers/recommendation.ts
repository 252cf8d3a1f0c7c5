import { RecommendationJson } from '@modules/shared/models/offer-json';

/** One league or match that the operator puts forward. */
export class Recommendation {
  constructor(
    readonly subjectId: number | string,
    readonly category: string,
    /** The group below which it stands; empty for the general one. */
    readonly subcategory: string,
    readonly recommendationType: string,
    readonly position: number,
  ) {}

  static fromJson(json: RecommendationJson): Recommendation {
    return new Recommendation(
      json.subject_id,
      json.category,
      json.subcategory,
      json.recommendation_type,
      json.position,
    );
  }
}
