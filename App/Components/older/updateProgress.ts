const UNITS = ['Bytes', 'KB', 'MB', 'GB', 'TB']

export const downloadedPercent = (received: number, total: number) =>
  received && total ? Math.round((received / total) * 100) : 0

/** For example "1 KB", in the largest unit with a value of at least 1 */
export function sizeText(bytes: number): string {
  if (!bytes) return '0 Byte'
  const unit = Math.min(Math.floor(Math.log2(bytes) / 10), UNITS.length - 1)
  return `${Math.round(bytes / 1024 ** unit)} ${UNITS[unit]}`
}
