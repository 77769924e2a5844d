import { max } from 'd3-array'
import type { KeyboardEvent, ReactNode } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { keyNames } from '~/kit/layout/key-names'
import { useTranslations } from '~/kit/translations'
import { writeCount } from '~/platform/texts/phrases'
import { type ChartProps, isFigure } from './chart-data'
import * as styles from './ranked-bars.css'

interface Props extends ChartProps {
  /** What a row has besides its name and figure. */
  rowOf?: (place: number) => RankedRow
}

interface RankedRow {
  picture?: ReactNode
  /** In place of the plain label. */
  name?: ReactNode
  /** Makes the whole row a link or a button. */
  href?: string
  onClick?(): void
}

/** The first of many, with their names and pictures, in the order in which they are given. It draws the first series. */
export function RankedBars({ name, data, rowOf }: Props) {
  const { translate } = useTranslations()
  const values = data.datasets[0]?.data ?? []
  const largest = max(values, (value) => value ?? 0) || 1
  const rows = data.labels.map((label, place) => ({ label, value: values[place], ...rowOf?.(place) }))
  const first = rows.findIndex(({ href, onClick }) => href !== undefined || onClick)

  return (
    <ol className={styles.list} aria-label={name} onKeyDown={goByKey}>
      {rows.map(({ label, value, picture, name = label, href, onClick }, place) => {
        const content = (
          <>
            {picture}
            <span className={styles.words}>
              <span className={styles.line}>
                <bdi className={styles.name}>{name}</bdi>
                <span className={styles.count}>{isFigure(value) ? writeCount(value) : translate('Unknown')}</span>
              </span>
              <span className={styles.track}>
                <span className={styles.bar} style={{ width: `${((value ?? 0) / largest) * 100}%` }} />
              </span>
            </span>
          </>
        )
        return (
          <li key={place}>
            {href !== undefined || onClick ? (
              <Pressable href={href} onClick={onClick} tabIndex={place === first ? 0 : -1} className={styles.pressable}>
                {content}
              </Pressable>
            ) : (
              <div className={styles.row}>{content}</div>
            )}
          </li>
        )
      })}
    </ol>
  )
}

/** The list is one stop for Tab; the arrows lead on from there. */
function goByKey(event: KeyboardEvent<HTMLElement>) {
  const step = { [keyNames.down]: 1, [keyNames.up]: -1 }[event.code]
  if (!step) return
  const rows = [...event.currentTarget.querySelectorAll<HTMLElement>('a, button')]
  const next = rows[rows.findIndex((row) => row === document.activeElement) + step]
  if (!next) return
  event.preventDefault()
  next.focus()
}
