import { ChevronDown } from 'lucide-react'
import { type ReactNode, useId, useState } from 'react'
import { Pressable } from '~/kit/buttons/pressable'
import { Icon } from '~/kit/icons/icon'
import { t } from '~/platform/texts/texts'
import * as styles from './earlier-visits.css'

interface Props {
  /** Missing until the list is here. */
  count: number | undefined
  isThisWeek: boolean
  /** Their list, which is drawn only once somebody wants to see it. */
  children: ReactNode
}

/** One row for all visits before today, which opens them. */
export function EarlierVisits({ count, isThisWeek, children }: Props) {
  const [isOpen, setIsOpen] = useState(false)
  const id = useId()
  if (count === 0) return null
  return (
    <>
      <Pressable className={styles.opener} aria-expanded={isOpen} aria-controls={id} onClick={() => setIsOpen(!isOpen)}>
        {isThisWeek ? writeEarlierThisWeek(count) : writeBeforeToday(count)}
        <Icon path={ChevronDown} size={20} className={styles.mark} />
      </Pressable>
      <div id={id} className={styles.visits} hidden={!isOpen}>
        {isOpen && children}
      </div>
    </>
  )
}

function writeEarlierThisWeek(number: number | undefined): string {
  if (number === undefined) return t('EMPLOYEEAPP.VISITORS.LABELS.EARLIER_THIS_WEEK', 'Earlier this week')
  return t(
    'EMPLOYEEAPP.VISITORS.LABELS.VISITS_EARLIER_THIS_WEEK',
    '{{number | one: # visit | other: # visits}} earlier this week',
    { number },
  )
}

function writeBeforeToday(number: number | undefined): string {
  if (number === undefined) return t('EMPLOYEEAPP.VISITORS.LABELS.BEFORE_TODAY', 'Before today')
  return t(
    'EMPLOYEEAPP.VISITORS.LABELS.VISITS_BEFORE_TODAY',
    '{{number | one: # visit | other: # visits}} before today',
    { number },
  )
}
