/** The registration flows a build can offer. */
export enum Registrations {
  OneStep = 'OneStep',
  TwoSteps = 'TwoSteps',
  FiveSteps = 'FiveSteps',
  Short = 'Short',
}
