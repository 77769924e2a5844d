import { toJS } from 'mobx'
import { observer } from 'mobx-react-lite'
import { reservationHelper } from '~/data/reservations/reservation-helper'
import type { ServerCheckpoint } from '~/data/reservations/rules/checkpoint'
import { eaVisitorsService } from '~/data/visitors/ea-visitors-service'
import type { VisitorsEvent } from '~/data/visitors/visit'
import { isVisitOver } from '~/data/visitors/visitor-standing'
import { Card, CardRow } from '~/kit/layout/card'
import { CheckpointIcon } from '~/parts/checkpoints/responses/checkpoint-icon'
import { CheckpointStatusText } from '~/parts/checkpoints/responses/checkpoint-status-text'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { t } from '~/platform/texts/texts'
import { findOwnSteps } from './visitor-step'
import type { VisitStanding } from './visit-standing'

interface Props {
  entry: VisitStanding['entry']
  visit: VisitorsEvent
  /** Nobody agrees for somebody else. */
  isSelf: boolean
  onReload: () => void
}

/** What a visitor has to read, answer or agree to, and has. */
export const OwnCheckpoints = observer(function OwnCheckpoints({ entry, visit, isSelf, onReload }: Props) {
  const checkpoints = entry?.checkpoints ?? []
  if (checkpoints.length === 0) return null

  function findWay(checkpoint: ServerCheckpoint): (() => void) | undefined {
    if (isVisitOver(visit) || checkpoint.status !== ReservationEnums.CheckpointStatus.Pending) {
      return () => void eaVisitorsService.openCheckpointPreview({ checkpoint: toJS(checkpoint) }).catch(() => {})
    }
    if (!isSelf || !findOwnSteps(entry).includes(checkpoint)) return undefined
    return () => void eaVisitorsService.openCheckpointModal([toJS(checkpoint)]).then(onReload, onReload)
  }
  return (
    <Card title={t('GUESTS.REGISTRATION.BEFORE_YOU_COME', 'Before you come')}>
      <ul>
        {checkpoints.map(
          (checkpoint) =>
            checkpoint.reservationRule && (
              <CardRow
                key={checkpoint.id}
                picture={<CheckpointIcon rule={checkpoint.reservationRule} />}
                title={reservationHelper.getCheckpointName(checkpoint.reservationRule)}
                subtitle={<CheckpointStatusText checkpoint={eaVisitorsService.withTargets(checkpoint)} />}
                onClick={findWay(checkpoint)}
              />
            ),
        )}
      </ul>
    </Card>
  )
})
