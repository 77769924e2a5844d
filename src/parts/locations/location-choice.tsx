import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { mediaQueries } from '~/kit/styles/tokens'
import { isEmpty } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import type { NetworkTreeOptions } from './arrange-networks'
import type { ChosenNetwork } from './chosen-network'
import { NetworkTree } from './network-tree'

interface Props {
  title?: string
  confirmLabel?: string
  network?: ChosenNetwork
  options?: NetworkTreeOptions
  onChoose(network: ChosenNetwork): void
  onCancel(): void
}

/** What dialogs that ask for a location consist of. */
export function LocationChoice({ title, confirmLabel, network: before = {}, options, onChoose, onCancel }: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletPortrait)
  const [network, setNetwork] = useState(before)
  return (
    <>
      <ModalHeader>{title || t('LOCATIONS.LABELS.CHOOSE', 'Choose a location')}</ModalHeader>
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
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={isEmpty(network.id)} onClick={() => onChoose(network)}>
          {confirmLabel ?? t('LOCATIONS.ACTIONS.CHOOSE', 'Choose location')}
        </Button>
      </ModalFooter>
    </>
  )
}
