/** The parts of the system tab. */
export enum SystemsTab {
  Systems,
  Events,
  Bankers,
}
