const PATIENCE_MS = 5000;

/** Asks the server whether something was done whose answer got lost. The member has waited for one answer already. */
export function withinReason(question: Promise<boolean>): Promise<boolean> {
  return new Promise((resolve) => {
    const timer = setTimeout(resolve, PATIENCE_MS, false);
    question
      .catch(() => false)
      .then((answer) => {
        clearTimeout(timer);
        resolve(answer);
      });
  });
}
