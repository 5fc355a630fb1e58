/**
 * Divides by 1024 until the number fits, but stops at GB: 2048 gives "2.0 KB", 5 TB gives "5120
 * GB".
 */
const UNITS = ['B', 'KB', 'MB', 'GB'];

/** "1.5 KB", "10 MB". */
export function formatStorageSize(bytes: number): string {
  if (!Number.isFinite(bytes) || bytes <= 0) return '0 B';
  let size = bytes;
  let unit = 0;
  while (size >= 1024 && unit < UNITS.length - 1) {
    size /= 1024;
    unit++;
  }
  return `${size.toFixed(unit === 0 || size >= 10 ? 0 : 1)} ${UNITS[unit]}`;
}
