/** The operator's code of each kind of document. */
export enum DocumentType {
  identity = 'i',
  address = 'p',
  payment = 'm',
  source = 's',
  photo = 'h',
  /** Proven by camera. The code is the sandbox's: the operator's real one goes here. */
  trubio = 't',
}
