import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Checkbox } from '~/kit/fields/checkbox'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { ChannelGrid } from '~/parts/channel-picker/channel-grid'
import { intro } from '~/parts/channel-picker/channel-grid.css'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** Chooses channels for a chat. The opener's record gets them when people confirm. */
export default function ClbAddChannels({ resolve: { model }, close, dismiss, guard }: DialogProps<'clbAddChannels'>) {
  const [existing] = useState(() => model.channels.map((one) => (typeof one === 'string' ? { id: one } : one)))
  const [channelIds, setChannelIds] = useState<string[]>([])
  const [postsExisting, setPostsExisting] = useState(false)
  const isChanged = channelIds.length > 0 || postsExisting
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const apply = () => {
    change(model, { channels: channelIds, postExistingContent: postsExisting })
    close(true)
  }
  return (
    <>
      <ModalHeader>{t('COLLAB.CHAT.ADD_CHANNELS', 'Add channels')}</ModalHeader>
      <ModalBody isTall>
        <p className={intro}>{t('COLLAB.ADD_CHANNELS.INTRO', 'What is new in them is posted to the chat.')}</p>
        <Checkbox
          label={t('COLLAB.ADD_CHANNELS.EXISTING', 'Also post what is in them already')}
          checked={postsExisting}
          onChange={({ target }) => setPostsExisting(target.checked)}
        />
        <ChannelGrid
          existingItems={existing}
          channelTypes={[RAZEnums.ChannelType.Playlist]}
          onChange={(channels) => setChannelIds(channels.map(({ id }) => id))}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={channelIds.length === 0} onClick={apply}>
          {t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}
