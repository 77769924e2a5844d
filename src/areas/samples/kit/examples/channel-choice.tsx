/*
 * Shows three ways to choose channels: a button that opens a dialog, a field for several places
 * and a field for one channel or none. Each use keeps its choice in its own component, so they
 * don't affect each other. The options given to them decide what can be chosen.
 */
import { type ComponentProps, useState } from 'react'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { Button } from '~/kit/buttons/button'
import { BrowseChannelTagsInput } from '~/parts/feeds/pickers/channel-tags-input'
import { BrowseChannelTypeahead, type ChosenChannel } from '~/parts/feeds/pickers/channel-typeahead'
import type { ChannelTagKinds } from '~/parts/feeds/pickers/find-channels'
import type { KitExample } from '../kit-example'
import { State, StateGrid } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Channels', Example: ChannelChoice }

function ChannelChoice() {
  return (
    <StateGrid>
      <State name="Any channel of this location, and of those below it">
        <ChannelButton options={{ title: 'What Mill Yard gate plays' }} />
      </State>
      <State name="Several places to publish to">
        <PublishedPlaces includeChannels includeTopics includeCommunities includeChannelGroups />
      </State>
      <State name="Where somebody may post">
        <PublishedPlaces usePostableFeedsApi />
      </State>
      <State name="One channel, or none">
        <OneChannel />
      </State>
      <State name="Only playlists, for displays that play all of theirs">
        <ChannelButton channelId="Autoplay" options={{ channelTypes: 'playlist' }} />
      </State>
    </StateGrid>
  )
}

/**
 * The props are passed on whole, so each use says by itself which kinds it offers. The type of the
 * state is taken from the field's `model`, so the two can't drift apart.
 */
function PublishedPlaces(kinds: ChannelTagKinds) {
  const [places, setPlaces] = useState<ComponentProps<typeof BrowseChannelTagsInput>['model']>([])
  return <BrowseChannelTagsInput {...kinds} label="Shown in" model={places} onChange={setPlaces} />
}

/** It begins with a channel of which only the id is known. */
function OneChannel() {
  // Null until the field has looked up the channel behind the id. `onLoad` then fills in the same
  // state that `onChange` writes, so a loaded channel and a picked one are handled alike.
  const [channel, setChannel] = useState<ChosenChannel | null>(null)
  return (
    <BrowseChannelTypeahead
      label="Channel"
      model={channel}
      onChange={setChannel}
      channelId={sampleChannelId}
      onLoad={setChannel}
      options={{ excludeNoChannel: false, includeUnpublished: true, allowEmptyValue: true }}
    />
  )
}

const sampleChannelId = 'c152ddc3-6a5e-4c18-8765-ee6be5bee9a8'

/**
 * The type of `options` is read from the dialog helper's first parameter, so a change there is
 * checked here too.
 */
interface Props {
  channelId?: string
  options: Parameters<typeof modalHelper.openAssignChannelModal>[0]['options']
}

function ChannelButton({ channelId, options }: Props) {
  // `channelId` sets only the initial value. No name is known at that point, so the button reads
  // “Choose a channel” even when an id is given.
  const [channel, setChannel] = useState<{ id?: string | number; name?: string }>({ id: channelId })
  // The dialog's result isn't read from a return value but from `choice`, the object handed over.
  // It is a copy, so the state isn't changed in place, and React sees a new object and draws the
  // name. If the promise rejects, `setChannel` is skipped, the click handler swallows the error
  // and the former channel stays.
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
