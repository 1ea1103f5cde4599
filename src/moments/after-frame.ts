/**
 * Runs a step once the coming frame has been shown: what takes long begins when the press that led to it is
 * seen. Answers the way to call it off.
 */
export function afterFrame(step: () => void): () => void {
  let timer = 0;
  const frame = requestAnimationFrame(() => {
    timer = window.setTimeout(step);
  });
  return () => {
    cancelAnimationFrame(frame);
    clearTimeout(timer);
  };
}
