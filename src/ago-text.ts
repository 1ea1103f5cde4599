/** "just now", "18 min ago"; null for an instant that nobody knows. */
export function agoText(instant: number | null, now: number): string | null {
  if (!instant || instant < 0) return null;
  const seconds = Math.max(0, now - instant) / 1000;
  if (seconds < 45) return "just now";
  const minutes = Math.max(1, Math.floor(seconds / 60));
  if (minutes < 60) return `${minutes} min ago`;
  const hours = Math.floor(minutes / 60);
  return hours < 24 ? `${hours} h ago` : `${Math.floor(hours / 24)} d ago`;
}
