import { ErrorHandler } from '@angular/core';

/** The router's answer, where a navigation that failed answers false like a refused one and leaves its error in the log. */
export async function navigationAnswer(navigation: Promise<boolean>, errorHandler: ErrorHandler): Promise<boolean> {
  try {
    return await navigation;
  } catch (error) {
    errorHandler.handleError(error);
    return false;
  }
}
