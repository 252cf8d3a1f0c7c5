export interface FilesPlugin {
  /** The folder that only this app can read. */
  privateDirectory(): Promise<PhoneDirectory>;
}

export interface PhoneDirectory {
  /** Creates the file when there is none. */
  getFile(name: string): Promise<PhoneFile>;
}

export interface PhoneFile {
  /** What is written takes the place of what the file held. */
  createWriter(): Promise<PhoneFileWriter>;
}

export interface PhoneFileWriter {
  /** Adds to the end. */
  write(bytes: Blob): Promise<void>;
}
