import { t } from '~/platform/texts/texts'

/** Whether names, markers and readings of sensors are drawn on plans. */
export const displayModes = { Auto: 'Auto', Show: 'Show', Hide: 'Hide' } as const

/** With the sign of its kind, or with a plain circle. */
export const markerStyles = { Icon: 'Icon', Circle: 'Circle' } as const

const labels: Readonly<Record<string, () => string>> = {
  auto: () => t('MAPS.DISPLAY.AUTO', 'Automatic'),
  show: () => t('MAPS.DISPLAY.SHOW', 'Show'),
  hide: () => t('MAPS.DISPLAY.HIDE', 'Hide'),
  icon: () => t('MAPS.DISPLAY.ICON', 'Icon of its kind'),
  circle: () => t('MAPS.DISPLAY.CIRCLE', 'Circle'),
}

/** Servers have more than one word for the same, and also true and false. */
const otherWords: Readonly<Record<string, string>> = {
  true: 'show',
  visible: 'show',
  false: 'hide',
  none: 'hide',
  hidden: 'hide',
}

const findWord = (value: unknown): string => {
  const word = String(value ?? '').toLowerCase()
  return otherWords[word] ?? word
}

/** What people read for such a value, "Automatic" when there is none. */
export const translateDisplayLabel = (value: unknown): string => (labels[findWord(value)] ?? labels.auto)?.() ?? ''

/** As it stands in the tables above. Nothing for what nobody has chosen. */
export const readDisplayValue = (value: unknown): string | undefined =>
  [...Object.values(displayModes), ...Object.values(markerStyles)].find((one) => one.toLowerCase() === findWord(value))
