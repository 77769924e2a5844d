import { getLanguage, t } from './texts'

/** "a, b and c" */
export function arrayToLabel(texts: readonly string[], conjunction = t('COMMON.LABELS.AND', 'and')): string {
  if (texts.length < 2) return texts[0] ?? ''
  return `${texts.slice(0, -1).join(', ')} ${conjunction} ${texts.at(-1)}`
}

/** "a, b and c" in English, for texts that stay English; nothing for an empty list. */
export const arrayToCommaSeparatedString = (texts: readonly string[] | null | undefined): string | null =>
  texts?.length ? arrayToLabel(texts, 'and') : null

const KB = 1024
const MB = 1024 * KB
const GB = 1024 * MB

/** A size at a glance: "2 KB", "1.5 MB". */
export function formatFileSize(bytes: number): string {
  const size = Math.abs(bytes)
  // Through a number, so that a trailing ".0" goes.
  if (size >= GB) return `${Number((bytes / GB).toFixed(1))} GB`
  if (size >= MB) return `${Number((bytes / MB).toFixed(1))} MB`
  return size >= KB ? `${Math.round(bytes / KB)} KB` : `${Math.round(bytes)} B`
}

/** A size at a glance, with a text of one's own for nothing. */
export const filesize = (bytes: number | null | undefined, nothing = '0 B'): string =>
  bytes ? formatFileSize(bytes) : nothing

/** A size to compare: "1.46 KB". */
export function formatBytes(bytes: number): string {
  if (bytes > MB) return `${(bytes / MB).toFixed(2)} MB`
  return bytes > KB ? `${(bytes / KB).toFixed(2)} KB` : `${bytes} B`
}

/** "1.5K" for 1550. Cut, not rounded: a counter never promises more than there is. */
export function formatCompactCount(count: number): string {
  return count < 1000 ? String(count) : `${Math.floor(count / 100) / 10}K`
}

/** A number at a glance in the user's language: "1.5K", "2.3M". */
export const ovuiQuantity = (count: number | null | undefined): string =>
  new Intl.NumberFormat(getLanguage(), { notation: 'compact', maximumFractionDigits: 1 }).format(count || 0)
