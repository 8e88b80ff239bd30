const UNITS = ['Bytes', 'KB', 'MB', 'GB', 'TB']

/** How much of the new version has arrived, in whole percent. */
export const downloadedPercent = (received: number, total: number) =>
  received && total ? Math.round((received / total) * 100) : 0

/** "1 KB": the largest unit that leaves at least one of it. */
export function sizeText(bytes: number): string {
  if (!bytes) return '0 Byte'
  const unit = Math.min(Math.floor(Math.log2(bytes) / 10), UNITS.length - 1)
  return `${Math.round(bytes / 1024 ** unit)} ${UNITS[unit]}`
}
