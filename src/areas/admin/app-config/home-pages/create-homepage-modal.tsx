import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { NetworkTree } from '~/parts/locations/network-tree'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { createHomepage } from './store/create-homepage'
import { useFreePlaces } from './taken-places'

/** Asks only for the place: everything else is settled in the editor. */
export default function CreateHomepageModal({
  resolve: {
    model: { locationId, copyFromId },
  },
  close,
  dismiss,
}: DialogProps<'createHomepageModal'>) {
  const options = useFreePlaces()
  const [chosen, setChosen] = useState<ChosenNetwork | undefined>(locationId ? { id: locationId } : undefined)
  const [isSaving, setIsSaving] = useState(false)
  const place = chosen?.id && !options.excludeNetworks?.includes(chosen.id) ? chosen.id : undefined
  const create = async () => {
    if (!place) return
    setIsSaving(true)
    try {
      close(await createHomepage(place, copyFromId))
    } catch (failure) {
      tellFailure(failure)
      setIsSaving(false)
    }
  }
  return (
    <>
      <ModalHeader
        subtitle={
          copyFromId
            ? t('APPCONFIG.HOMEPAGE.COPY_HINT', 'People there see it at once.')
            : t('APPCONFIG.HOMEPAGE.CREATE_HINT', 'It begins with what people there see now.')
        }
      >
        {copyFromId
          ? t('APPCONFIG.HOMEPAGE.COPY_TITLE', 'Copy it for which place?')
          : t('APPCONFIG.HOMEPAGE.CREATE_TITLE', 'A home page for which place?')}
      </ModalHeader>
      <ModalBody isTall>
        <NetworkTree
          network={chosen}
          options={{ ...options, autoSelectFirstNetwork: false }}
          onChange={({ network }) => setChosen(network)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={isEmpty(place)} loading={isSaving} onClick={() => void create()}>
          {copyFromId ? t('COMMON.ACTIONS.COPY', 'Copy') : t('COMMON.ACTIONS.CREATE', 'Create')}
        </Button>
      </ModalFooter>
    </>
  )
}
