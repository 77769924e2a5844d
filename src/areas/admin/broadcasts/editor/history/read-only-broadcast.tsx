import type { ReactNode } from 'react'
import type { BroadcastContent } from '~/data/broadcasts/broadcast'
import type { BroadcastTargets } from '~/data/broadcasts/broadcast-targets'
import { Badge } from '~/kit/feedback/badge'
import { Fact, Facts } from '~/kit/layout/card'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { t } from '~/platform/texts/texts'
import { deviceKind, userKind } from '../targets/target-kinds'
import { WhoIsReached } from '../targets/targets-section'
import { BroadcastContentView } from './broadcast-content-view'

interface Props {
  content: Partial<BroadcastContent> | null | undefined
  priority?: string
  targets: BroadcastTargets
  /** Further facts: when it ran. */
  children?: ReactNode
}

/** A broadcast as text: what it says, and to whom. */
export const ReadOnlyBroadcast = ({ content, priority, targets, children }: Props) => {
  // Its targets name their places themselves.
  const location = { id: '', name: '' }
  return (
    <>
      {priority === BroadcastEnums.Priority.Critical && (
        <div>
          <Badge tone="bad">{t('BROADCASTS.CONTENT.CRITICAL', 'Critical')}</Badge>
        </div>
      )}
      <BroadcastContentView content={content} />
      <Facts>
        {children}
        <Fact name={t('BROADCASTS.TARGETS.DISPLAYS', 'Displays')} isWide>
          <WhoIsReached kind={deviceKind} target={targets.device} location={location} />
        </Fact>
        <Fact name={t('BROADCASTS.TARGETS.PEOPLE', 'People')} isWide>
          <WhoIsReached kind={userKind} target={targets.user} location={location} />
        </Fact>
      </Facts>
    </>
  )
}
