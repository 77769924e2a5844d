import { useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { Button } from '~/kit/buttons/button'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Channels', Example: ChannelChoice }

function ChannelChoice() {
  return (
    <StateGrid>
      <State name="Any channel of this location, and of those below it">
        <ChannelButton options={{ title: 'What Mill Yard gate plays', includeSubnetworks: true }} />
      </State>
      <State name="Only playlists, for displays that play all of theirs">
        <ChannelButton channelId="Autoplay" options={{ channelTypes: 'playlist' }} />
      </State>
    </StateGrid>
  )
}

interface Props {
  channelId?: string
  options: Parameters<typeof modalHelper.openAssignChannelModal>[0]['options']
}

function ChannelButton({ channelId, options }: Props) {
  const [channel, setChannel] = useState<{ id?: string | number; name?: string }>({ id: channelId })
  const choose = async () => {
    const choice = { ...channel }
    await modalHelper.openAssignChannelModal({ channel: choice, singleChannel: true, options })
    setChannel(choice)
  }
  return (
    <Button category="blind" onClick={() => void choose().catch(() => {})}>
      {channel.name ?? 'Choose a channel'}
    </Button>
  )
}
