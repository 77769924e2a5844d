import type { BroadcastFullItem } from '~/data/broadcasts/broadcast'
import { Button } from '~/kit/buttons/button'
import { Fact } from '~/kit/layout/card'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { initSession } from '../session-mapper'
import { getSeriesLabel, getScheduleLabel } from '../summary/schedule-label'
import { readBroadcastTargets } from '../targets/target-choices'
import { BroadcastRuns } from './broadcast-runs'
import { ReadOnlyBroadcast } from './read-only-broadcast'

/** For those who may look at a broadcast, but not change it. */
export function StoredBroadcast({ record, onClose }: { record: BroadcastFullItem | undefined; onClose(): void }) {
  if (!record) return null
  const { schedule } = initSession(record, '')
  const when = [getScheduleLabel(schedule, false), getSeriesLabel(schedule)].filter(Boolean).join(' · ')
  return (
    <>
      <ModalHeader subtitle={t('BROADCASTS.EDITOR.ONLY_LOOK', 'You can look at it, but not change it.')}>
        {record.content?.title}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <ReadOnlyBroadcast
          content={record.content}
          priority={record.priority}
          targets={readBroadcastTargets(record, '')}
        >
          <Fact name={t('BROADCASTS.HISTORY.WHEN', 'When')}>{when}</Fact>
        </ReadOnlyBroadcast>
        <BroadcastRuns broadcastId={record.id} />
      </ModalBody>
      <ModalFooter>
        <Button onClick={onClose}>{t('COMMON.ACTIONS.CLOSE', 'Close')}</Button>
      </ModalFooter>
    </>
  )
}
