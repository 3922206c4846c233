/** In a browser people stay where they are, and sheets lead back by themselves. */
export const resumeTyping = (): void => {};
