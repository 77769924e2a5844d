import { Minus, TrendingDown, TrendingUp } from 'lucide-react'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { Icon } from '~/kit/icons/icon'
import { text } from '~/kit/styles/text.css'
import { useTranslations } from '~/kit/translations'
import type { ChartData } from '~/platform/chart-data'
import { ovuiQuantity, writeCount } from '~/platform/texts/phrases'
import { getLocale } from '~/platform/texts/texts'
import { changeInPercent, isFigure } from './chart-data'
import * as styles from './trend-figure.css'

/**
 * One figure and how it has changed. Its series has two: the one before, and the one that stands large.
 *
 *     <TrendFigure data={{ labels: ['April', 'May'], datasets: [{ label: 'Visitors', data: [312, 342] }] }} />
 */
export function TrendFigure({ data: { labels, datasets } }: { data: ChartData }) {
  const { translate } = useTranslations()
  const { label, data } = datasets[0] ?? {}
  const [before = null, now = null] = data ?? []
  const change = changeInPercent(before, now)
  return (
    <div className={styles.figure}>
      <p className={styles.name}>{label}</p>
      <p className={`${text.heading2} ${styles.number}`}>{isFigure(now) ? ovuiQuantity(now) : '–'}</p>
      {change !== null && before !== null && (
        <p className={styles.change[directionOf(change)]}>
          <Icon path={icons[directionOf(change)]} size={16} className={styles.icon} />
          <b>{writeChange(change)}</b>
          <VisuallyHidden>
            {labels[0]}: {writeCount(before)}
          </VisuallyHidden>
        </p>
      )}
      {now === null && <VisuallyHidden>{translate('Unknown')}</VisuallyHidden>}
    </div>
  )
}

const icons = { up: TrendingUp, down: TrendingDown, same: Minus }

const directionOf = (change: number) => (change > 0 ? 'up' : change < 0 ? 'down' : 'same')

const writeChange = (percent: number) =>
  new Intl.NumberFormat(getLocale(), { style: 'percent', signDisplay: 'exceptZero' }).format(percent / 100)
