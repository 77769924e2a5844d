/*
 * Lets people edit a `PlacementChoice`: the location together with what plays there, the playing
 * part alone, or the details that are needed less often. The fields hold no copy of it; they read
 * the shared object while rendering and write to it with `change`, so that other observers of it,
 * such as the lock of a register button, follow. Some choices depend on others: a new location
 * empties the groups, and the channel field is there only in the mode for a single channel.
 */
import { observer } from 'mobx-react-lite'
import { channelService } from '~/data/channels/channel-service'
import { findDisplayTags } from '~/data/devices/display-tags'
import { deviceUIService } from '~/data/devices/device-ui-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { FieldFrame } from '~/kit/fields/field-frame'
import { OpenerBox } from '~/kit/fields/opener-box'
import { RadioGroup } from '~/kit/fields/radio-group'
import { TagInput } from '~/kit/fields/tag-input'
import { TextArea } from '~/kit/fields/text-area'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useLoaded } from '~/kit/layout/use-loaded'
import { wideStack } from '~/kit/styles/arranging.css'
import { BrowseChannelTypeahead } from '~/parts/feeds/pickers/channel-typeahead'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { PlacementChoice } from './placement'

interface Props {
  /**
   * The caller owns this object and the fields change it in place. It has to be observable, as
   * `createPlacement` makes it, because no callback reports a change.
   */
  placement: PlacementChoice
  /** For displays that nobody operates: they play only playlists. */
  isUnattended?: boolean
}

const { Live, Playlist, Sign } = RAZEnums.ChannelType

/** Where new displays will be, and what they will play. */
export const PlacementFields = observer(function PlacementFields(properties: Props) {
  const { placement } = properties
  return (
    <>
      <NetworkPickerInput
        label={t('COMMON.LABELS.LOCATION', 'Location')}
        network={placement.network}
        // Groups belong to their location.
        onChange={({ network }) => change(placement, { network, groups: [] })}
      />
      <PlayingFields {...properties} />
    </>
  )
})

/** What displays play: all that is published to them, or one channel. */
export const PlayingFields = observer(function PlayingFields({ placement, isUnattended = false }: Props) {
  const { ChannelBrowsing, SingleChannel } = RAZEnums.ChannelMode
  // The keys of this record are the modes, and its order is the order of the options.
  // `Object.entries` gives the keys as plain strings, hence the cast. The filter concerns only
  // what is offered and leaves `placement.mode` as it is.
  const modes = Object.entries(deviceUIService.getDeviceChannelModes())
    .filter(([mode]) => !(isUnattended && mode === ChannelBrowsing))
    .map(([value, { label }]) => ({ value: value as PlacementChoice['mode'], label }))
  return (
    <>
      <RadioGroup
        label={t('DEVICES.REGISTRATION.PLAYS', 'What it plays')}
        options={modes}
        value={placement.mode}
        onChange={(mode) => change(placement, { mode })}
      />
      {placement.mode === SingleChannel && (
        <AssignedChannel placement={placement} type={isUnattended ? Playlist : [Live, Playlist, Sign].join(',')} />
      )}
    </>
  )
})

/** People can assign only channels that they may change. */
const AssignedChannel = observer(function AssignedChannel({
  placement,
  type,
}: Pick<Props, 'placement'> & { type: string }) {
  // Only a count of exactly 0 locks the field and shows the hint. While the count isn't known, the
  // field stays usable, so nobody reads that there is no channel before the answer is in.
  const { result: count } = useLoaded(() => countChannels(type))
  return (
    <BrowseChannelTypeahead
      label={t('COMMON.RESOURCES.CHANNEL', 'Channel')}
      labelRequired
      model={placement.channel}
      onChange={(channel) => change(placement, { channel })}
      options={{ channelTypes: type, includeUnpublished: true }}
      disabled={count === 0}
      hint={
        count === 0
          ? t(
              'DEVICES.REGISTRATION.NO_CHANNEL',
              'There is no channel that you may change, so you can’t assign one. Displays can play all that is published to them.',
            )
          : undefined
      }
    />
  )
})

/**
 * Only the `size` of the result is needed, so no items are asked for. `type` may name several
 * channel types, joined by commas; the picker gets the same text, so that the count and the list
 * are about the same types. The filter for permissions limits the count to channels that may be
 * changed.
 */
const countChannels = (type: string) =>
  channelService
    .getChannels({
      maxResults: 0,
      filters: [
        { key: 'type', value: type },
        { key: 'permissions', value: 'rw' },
      ],
    })
    .map(({ size }) => size)

/** What most people leave out. */
export const MorePlacementFields = observer(function MoreFields({ placement }: Pick<Props, 'placement'>) {
  // Only the first group is shown, and choosing one replaces the whole array. That fits
  // `readPlacement`, which sends only the first one, too.
  const [group] = placement.groups
  const chooseGroup = async () => {
    // The picker's choice is read from this model after it closes, not from a return value.
    // `selectedItem` is a copy, so changes to its fields don't reach the placement early. With no
    // group, spreading `undefined` still gives an empty object.
    const model = {
      networkId: placement.network?.id ? String(placement.network.id) : undefined,
      selectedItem: { ...group },
    }
    // If this rejects, the lines below don't run and the group stays; the `catch` where the box is
    // opened takes the rejection.
    await modalHelper.openDeviceGroupPicker(model)
    const { id, name = '' } = model.selectedItem
    // Without an id there is nothing to take over, so the earlier group is kept. Removing it is
    // left to `onClear`.
    if (id) change(placement, { groups: [{ id, name }] })
  }
  return (
    <FoldingSection title={t('COMMON.LABELS.MORE', 'More')}>
      <div className={wideStack}>
        <TextArea
          label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
          value={placement.description ?? ''}
          onChange={(event) => change(placement, { description: event.target.value })}
        />
        <FieldFrame label={t('DEVICES.REGISTRATION.GROUP', 'Group')} isGroup>
          {(names) => (
            <OpenerBox
              names={names}
              text={group?.name}
              placeholder={t('DEVICES.REGISTRATION.NO_GROUP', 'In no group')}
              onOpen={() => void chooseGroup().catch(() => {})}
              onClear={group && (() => change(placement, { groups: [] }))}
            />
          )}
        </FieldFrame>
        <TagInput
          label={t('COMMON.LABELS.TAGS', 'Tags')}
          tags={placement.tags.map((value) => ({ value }))}
          onChange={(tags) => change(placement, { tags: tags.flatMap(({ value }) => value ?? []) })}
          retrieveItemsAsync={findDisplayTags}
          suggestsAtOnce
          allowCustomValues
        />
      </div>
    </FoldingSection>
  )
})
