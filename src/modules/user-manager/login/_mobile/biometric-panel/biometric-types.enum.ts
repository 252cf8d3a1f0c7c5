/**
 * The kind of sensor. FACE_ID is 0, so compare with undefined, not by truthiness.
 */
export enum BiometricType {
  FACE_ID,
  FINGERPRINT,
}
