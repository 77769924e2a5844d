import type { BroadcastHistoryItem } from '~/data/broadcasts/broadcast-list-item'
import { findRunSources } from '~/data/broadcasts/find-run-sources'
import { Button } from '~/kit/buttons/button'
import { Fact } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { datetime } from '~/platform/time/format'
import { readBroadcastTargets } from '../targets/target-choices'
import { ReadOnlyBroadcast } from './read-only-broadcast'

/** What was sent that time, and to whom, whatever has become of the broadcast since. */
export function BroadcastRun({ run: listed, onClose }: { run: BroadcastHistoryItem; onClose(): void }) {
  const { result: run } = useLoaded(() => findRunSources(listed))
  if (!run) return <DialogSkeleton />
  const { title, content, priority, activatedAt, activatedBy, deactivatedAt } = run
  const targets = readBroadcastTargets(
    {
      deviceTargetConfiguration: { rules: run.deviceTargetRules },
      userTargetConfiguration: { rules: run.userTargetRules },
    },
    '',
  )
  return (
    <>
      <ModalHeader subtitle={t('BROADCASTS.HISTORY.RUN', 'As it was sent then')}>
        {title || content?.title || t('EMPLOYEEAPP.BROADCASTS.LABELS.UNTITLED', 'Notice')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <ReadOnlyBroadcast content={content} priority={priority} targets={targets}>
          <Fact name={t('BROADCASTS.HISTORY.STARTED', 'Started')}>
            {[datetime(activatedAt), activatedBy].filter(Boolean).join(' · ')}
          </Fact>
          <Fact name={t('BROADCASTS.HISTORY.ENDED', 'Ended')}>
            {deactivatedAt ? datetime(deactivatedAt) : t('BROADCASTS.HISTORY.RUNS', 'It is still running')}
          </Fact>
        </ReadOnlyBroadcast>
      </ModalBody>
      <ModalFooter>
        <Button onClick={onClose}>{t('COMMON.ACTIONS.CLOSE', 'Close')}</Button>
      </ModalFooter>
    </>
  )
}
