import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { SearchableGrid } from '~/kit/lists/grid/searchable-grid'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useChannelChoice } from '~/parts/channels/channel-choice'
import type { ChannelItem } from '~/parts/channels/channel-item'
import type { DialogProps } from '~/platform/dialogs'
import { isEmpty } from '~/platform/guids'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { note } from './channel-choice.css'

/** Asks for one channel. */
export default function NwkAssignChannelModal({ resolve, close, dismiss }: DialogProps<'nwkAssignChannelModal'>) {
  const { channel, networkId, options = {} } = resolve.model
  const isAutoplay = channel.id === autoplay
  const isOpen = isEmpty(channel.id) || isAutoplay || options.clearSelection
  const [chosenId, setChosenId] = useState(isOpen ? null : String(channel.id))
  const [newChannel, setNewChannel] = useState<ChannelItem>()

  const { grid, orders, filters, searchPlaceholder } = useChannelChoice({
    networkId,
    channelTypes: [options.channelTypes ?? []].flat(),
    chosenId,
    onChoose(item) {
      setChosenId(item.id)
      setNewChannel(item)
    },
  })
  const save = () => {
    if (newChannel) {
      const { id, name, type, thumbnail, color, icon, sourceItem } = newChannel
      change(channel, { id, name, type, thumbnail, color, icon, sourceItem })
    }
    close()
  }
  return (
    <>
      <ModalHeader>{options.title ?? t('CHANNELS.LABELS.CHOOSE', 'Choose a channel')}</ModalHeader>
      <ModalBody isTall>
        {isAutoplay && (
          <p className={note}>
            {t('CHANNELS.LABELS.AUTOPLAY', 'These displays play all their channels in turn, until you choose one.')}
          </p>
        )}
        <SearchableGrid options={{ searchPlaceholder, filters, sortItems: orders, gridOptions: grid }} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={chosenId === null} onClick={save}>
          {t('CHANNELS.ACTIONS.CHOOSE', 'Choose channel')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Stands in place of a channel's id where displays play all that is published to them. */
const autoplay = 'Autoplay'
