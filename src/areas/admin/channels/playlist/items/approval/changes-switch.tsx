import type { ReactNode } from 'react'
import { BarButton } from '~/kit/lists/bar/bar-button'
import { CountBadge } from '~/kit/media/badges'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'

interface Props {
  isWithChanges: boolean
  onChange(isWithChanges: boolean): void
  /** How many changes wait for a yes. */
  waitingCount: number
  /** What people can do with all of them. */
  children?: ReactNode
}

/** Changes between what is planned and what the displays show. */
export const ChangesSwitch = ({ isWithChanges, onChange, waitingCount, children }: Props) => (
  <div className={wrappingRow} role="group" aria-label={t('APPROVALS.LABELS.BAR', 'What the list shows')}>
    <BarButton isOn={isWithChanges} aria-pressed={isWithChanges} onClick={() => onChange(true)}>
      {t('APPROVALS.TABS.CHANGES', 'With changes')}
      {waitingCount > 0 && <CountBadge status="neutral">{waitingCount}</CountBadge>}
    </BarButton>
    <BarButton isOn={!isWithChanges} aria-pressed={!isWithChanges} onClick={() => onChange(false)}>
      {t('APPROVALS.TABS.DISPLAYS', 'On displays now')}
    </BarButton>
    {children}
  </div>
)
