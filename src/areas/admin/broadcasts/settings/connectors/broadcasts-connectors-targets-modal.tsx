import { observable, toJS } from 'mobx'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { EditBroadcastTargets } from '../../editor/targets/edit-broadcast-targets'
import { getDefaultTargets, isTargetSectionValid } from '../../editor/targets/target-choices'

const targetOptions = { hideHeader: true, hideHeaderDescription: true }

/** Whom the alerts for one address reach. Nothing changes until people apply it. */
export default function BroadcastsConnectorsTargetsModal({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'broadcastsConnectorsTargetsModal'>) {
  const [targets] = useState(() => observable(deepCopy(resolve.targets ?? getDefaultTargets())))
  const [{ isChanged, isValid }, setState] = useState({ isChanged: false, isValid: false })
  const { currentNetworkId, currentNetworkName } = sessionService.getUserSession()
  const { id = String(currentNetworkId), name = currentNetworkName ?? '' } = resolve.location ?? {}
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  return (
    <>
      <ModalHeader>{t('BROADCASTS.OUTPUTS.WHOM', 'Whom do these alerts reach?')}</ModalHeader>
      <ModalBody>
        <EditBroadcastTargets
          targets={targets}
          location={{ id, name }}
          options={targetOptions}
          onChange={() => setState({ isChanged: true, isValid: isTargetSectionValid(targets) })}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isChanged || !isValid} onClick={() => close(toJS(targets))}>
          {t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}
