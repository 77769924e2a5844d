/*
 * Lets people pick channels in a grid and writes them into the record that the opener passed in.
 * The choice lives in this dialog until people confirm, so cancelling leaves the record as it was.
 * While something is chosen, a guard is set for leaving the dialog.
 */
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { ChannelItem } from '~/parts/channels/channel-item'
import type { DialogProps } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import * as styles from './channel-grid.css'
import { ChannelGrid } from './channel-grid'

/** More channels for a group, or for a chat. The opener's record gets them when people confirm. */
export default function EditChannelGroupAddChannelsView({
  resolve,
  close,
  dismiss,
  guard,
}: DialogProps<'editChannelGroupAddChannelsView'>) {
  // `model` belongs to the opener and is changed directly on confirming. Options may be absent,
  // and the empty default lets them be read without a check.
  const { model, options = {} } = resolve
  const [chosen, setChosen] = useState<ChannelItem[]>([])
  const isChanged = chosen.length > 0
  // Passing undefined lifts the guard again when the choice becomes empty.
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  const apply = () => {
    // Only id and name of each channel are handed over. The record is changed before the dialog
    // closes, because `close` carries no result.
    change(model, { channels: chosen.map(({ id, name }) => ({ id, name })) })
    close()
  }
  return (
    <>
      <ModalHeader>{options.title ?? t('CHANNELS.GROUPS.LABELS.ADD_CHANNELS', 'Add channels')}</ModalHeader>
      <ModalBody isTall>
        {options.description && <p className={styles.intro}>{options.description}</p>}
        <ChannelGrid
          existingItems={model.channels}
          channelTypes={options.channelTypes && [options.channelTypes]}
          onChange={setChosen}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isChanged} onClick={apply}>
          {t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}
