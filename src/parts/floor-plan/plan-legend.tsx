import { Info } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { countPlaces } from '~/data/reservations/places/place-labels'
import { IconButton } from '~/kit/buttons/icon-button'
import { Icon } from '~/kit/icons/icon'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { colors, mediaQueries } from '~/kit/styles/tokens'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { fillStatus, findStatusIcon, styleStatus } from './items/place-status'
import type { LegendEntry } from './legend'
import * as styles from './plan-legend.css'
import type { ViewerStore } from './viewer-store'

/** What the colours on the plan mean, and how many places have them. On a phone it opens from a button. */
export const PlanLegend = observer(function PlanLegend({ viewer }: { viewer: ViewerStore }) {
  const isWide = useMediaQuery(mediaQueries.tabletPortrait)
  const button = useRef<HTMLElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const entries = viewer.legend.get()
  const hasPick = viewer.state.selectedIds.length > 0
  if (entries.length === 0) return null
  if (isWide) return <Entries entries={entries} hasPick={hasPick} />
  const title = t('EMPLOYEEAPP.RESERVATIONS.MAP.LEGEND', 'What the colors mean')
  return (
    <>
      <IconButton
        ref={button}
        category="raised"
        icon={Info}
        iconA11yMessage={title}
        aria-haspopup="dialog"
        onClick={() => setIsOpen(true)}
      />
      <FloatingPanel isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} title={title}>
        <Entries entries={entries} hasPick={hasPick} />
      </FloatingPanel>
    </>
  )
})

const Entries = ({ entries, hasPick }: { entries: readonly LegendEntry[]; hasPick: boolean }) => (
  <ul className={styles.legend} aria-label={t('EMPLOYEEAPP.RESERVATIONS.MAP.LEGEND', 'What the colors mean')}>
    {entries.map(({ status, color, count, kinds }) => (
      <li key={`${status} ${color}`} className={styles.entry}>
        <Swatch status={status} color={color} />
        <span>
          {countPlaces(count, status)}
          {kinds.length > 0 && ` · ${listFacts(kinds)}`}
        </span>
      </li>
    ))}
    {hasPick && (
      <li className={styles.entry}>
        <span className={styles.swatch} style={{ background: colors.brand1 }} />
        {t('EMPLOYEEAPP.RESERVATIONS.MAP.YOUR_PICK', 'Your pick')}
      </li>
    )}
  </ul>
)

/** A small place that looks as on the plan. */
function Swatch({ status, color }: Pick<LegendEntry, 'status' | 'color'>) {
  const { stroke, dash, color: iconColor } = styleStatus(status, color)
  const line = stroke === 'none' ? 'solid transparent' : `${dash ? 'dashed' : 'solid'} ${stroke}`
  const icon = findStatusIcon(status)
  return (
    <span className={styles.swatch} style={{ background: fillStatus(status, color, false), border: `2px ${line}` }}>
      {icon && <Icon path={icon} size={14} strokeColor={iconColor ?? undefined} />}
    </span>
  )
}
