import { Users } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { Pressable } from '~/kit/buttons/pressable'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Icon } from '~/kit/icons/icon'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import type { Meeting } from '../meeting/meeting'
import { paneViews } from './pane-views'
import * as styles from './people-bar.css'

/** How many come, and the way to who they are. */
export const PeopleBar = observer(function PeopleBar({ meeting }: { meeting: Meeting }) {
  const isRead = meeting.standing === 'read'
  return (
    <footer className={styles.bar}>
      <Pressable
        aria-label={isRead ? undefined : t('COMMON.LABELS.LOADING', 'Loading')}
        aria-current={paneViews.isOnShow('summary') || undefined}
        className={styles.people}
        disabled={!isRead}
        onClick={paneViews.openSummary}
      >
        <Icon path={Users} />
        {isRead ? countPeople(meeting) : <SkeletonText width="30%" />}
      </Pressable>
    </footer>
  )
})

const countPeople = ({ inPerson, online }: Meeting): string =>
  listFacts([
    t('PLUGIN.CALENDAR.LABELS.IN_PERSON', '{{count}} in person', { count: inPerson }),
    online > 0 && t('PLUGIN.CALENDAR.LABELS.ONLINE', '{{count}} online', { count: online }),
  ])
