import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { NetworkTree } from './network-tree'

/** Asks for a location. */
export default function NetworkPickerModal({ resolve, close, dismiss }: DialogProps<'networkPickerModal'>) {
  const { options } = resolve
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const [network, setNetwork] = useState(resolve.network)
  const apply = () => {
    change(resolve.network, network)
    close()
  }
  return (
    <>
      <ModalHeader>{t('LOCATIONS.LABELS.CHOOSE', 'Choose a location')}</ModalHeader>
      <ModalBody isTall>
        <NetworkTree
          network={isEmpty(network.id) ? undefined : network}
          options={options}
          onLoad={({ network: first }) => first && setNetwork(first)}
          onChange={(choice) => setNetwork(choice.network)}
          // On a phone, the keyboard would cover the tree.
          autoFocus={isDesk}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={isEmpty(network.id)} onClick={apply}>
          {t('LOCATIONS.ACTIONS.CHOOSE', 'Choose location')}
        </Button>
      </ModalFooter>
    </>
  )
}
