import { useEffect, useState } from 'react'
import type { PlayoutRecord } from '~/data/library/editing/content-editing'
import {
  type AllowedZoneTypes,
  isSingleContentZone,
  readChannelZones,
  usualZoneOf,
  zonesFor,
  zonesOf,
} from '~/data/playlists/channel-zones'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { playlistService } from '~/data/playlists/playlist-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { KeptTabPanels, Tab, TabList, TabPanel, Tabs } from '~/kit/navigation/tabs'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { ChannelItem } from '~/parts/channels/channel-item'
import { ClmPlayoutProperties } from '~/parts/playlists/playout-properties'
import { RazTemplateSelector } from '~/parts/playlists/template-selector'
import { ZoneChoice, ZoneField } from '~/parts/playlists/zone-field'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { sessionService } from '~/platform/session/session-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './channel-grid.css'
import { ChannelGrid } from './channel-grid'
import { type LayoutChoice, LayoutFields } from './layout-fields'

interface NewChannel {
  name: string
  template?: DeviceTemplate
  zoneId?: string
}

const { Playlist, Sign } = RAZEnums.ChannelType

/** Channels that get something, each with the part of its screen, and how that plays there. One can be made on the spot. */
export default function RazChannelPicker({ resolve, close, dismiss, guard }: DialogProps<'razChannelPicker'>) {
  const { selectedItems, playoutProperties, existingItems = [], hideZoneSelector = false, options = {} } = resolve.model
  const [chosen, setChosen] = useState<ChannelItem[]>([])
  const [zoneIds, setZoneIds] = useState<Readonly<Record<string, string>>>({})
  const [layouts, setLayouts] = useState<Readonly<Record<string, LayoutChoice>>>({})
  const [newChannel, setNewChannel] = useState<NewChannel>({ name: '' })
  const [playout, setPlayout] = useState<PlayoutRecord>({})
  const [isSaving, setIsSaving] = useState(false)
  const allowedTypes = options.disableContentZone ? RAZEnums.AllowedZoneTypes.PlaylistOnly : undefined
  const canCreate = options.enableCreateChannel && permissionHelper.canCreateChannels()
  const name = newChannel.name.trim()

  const isChanged = chosen.length > 0 || name !== ''
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const save = async () => {
    setIsSaving(true)
    try {
      const taken = await Promise.all(
        chosen.map(async (channel) => ({
          id: channel.id,
          name: channel.name,
          zoneId: zoneIds[channel.id] ?? (hideZoneSelector ? undefined : await findZone(channel, allowedTypes)),
          advancedOptions: layouts[channel.id],
        })),
      )
      const created = name ? [await createChannel({ ...newChannel, name })] : []
      selectedItems.splice(0, selectedItems.length, ...taken, ...created)
      change(playoutProperties, playout)
      close()
    } catch (failure) {
      console.error('No channel was created', failure)
      setIsSaving(false)
      notificationHelper.showError(
        typeof failure === 'string'
          ? failure
          : t('CHANNELS.ERRORS.CREATE', 'Failed to create your channel.<br>Please try again.'),
      )
    }
  }

  const choice = (
    <ChannelGrid
      existingItems={existingItems}
      channelTypes={options.channelType ? [options.channelType] : undefined}
      onChange={setChosen}
      renderDetails={({ id, type }) => {
        if (type === Sign && !options.hideAdvanceChannelDetails) {
          const update = (layout: LayoutChoice) => setLayouts((present) => ({ ...present, [id]: layout }))
          return <LayoutFields channelId={id} value={layouts[id]} onChange={update} />
        }
        if (type !== Playlist || hideZoneSelector) return null
        return (
          <ZoneField
            channel={{ id }}
            value={zoneIds[id]}
            allowedTypes={allowedTypes}
            onChange={(zoneId) => setZoneIds((present) => ({ ...present, [id]: zoneId }))}
          />
        )
      }}
    />
  )
  return (
    <>
      <ModalHeader>{options.header ?? t('CHANNELS.LABELS.CHOOSE_SEVERAL', 'Choose channels')}</ModalHeader>
      <ModalBody isTall>
        <Tabs>
          <TabList aria-label={t('CHANNELS.LABELS.WHERE_AND_HOW', 'Where and how')}>
            <Tab key="channels">{t('COMMON.RESOURCES.CHANNELS', 'Channels')}</Tab>
            {canCreate && <Tab key="new">{t('CHANNELS.LABELS.CREATE_NEW', 'Create new')}</Tab>}
            {!options.hidePlayoutProperties && <Tab key="playout">{t('CHANNELS.LABELS.PLAYOUT', 'When and how')}</Tab>}
          </TabList>
          <KeptTabPanels>
            <TabPanel key="channels" className={styles.fields}>
              {choice}
            </TabPanel>
            {canCreate && (
              <TabPanel key="new" className={styles.fields}>
                <NewChannelFields value={newChannel} allowedTypes={allowedTypes} onChange={setNewChannel} />
              </TabPanel>
            )}
            {!options.hidePlayoutProperties && (
              <TabPanel key="playout" className={styles.fields}>
                <ClmPlayoutProperties value={playout} options={optionsFor(newChannel)} onChange={setPlayout} />
              </TabPanel>
            )}
          </KeptTabPanels>
        </Tabs>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!isChanged} loading={isSaving} onClick={() => void save()}>
          {options.saveBtnText ?? t('COMMON.ACTIONS.APPLY', 'Apply')}
        </Button>
      </ModalFooter>
    </>
  )
}

/**
 * Where something goes in a channel whose zone nobody has chosen. Contents find their way without one, but a folder would
 * drive out the picture of a zone that shows only one.
 */
async function findZone({ id, name, type }: ChannelItem, allowedTypes?: AllowedZoneTypes): Promise<string | undefined> {
  if (type !== Playlist) return undefined
  const zones = await readChannelZones({ id }).catch(() => undefined)
  const zone = usualZoneOf(zonesFor(zones ?? [], allowedTypes))
  if (zone || !allowedTypes || zones?.length === 0) return zone?.zoneId
  const channel = { name: escapeHtml(name) }
  throw zones
    ? t('CHANNELS.ERRORS.NO_ZONE', 'No zone that plays folders was found in <b>{{name}}</b>.', channel)
    : t('CHANNELS.ERRORS.ZONES', 'The zones of <b>{{name}}</b> didn’t load. Please try again.', channel)
}

/** What shows one content all the time has no turn. */
const optionsFor = ({ name, template, zoneId }: NewChannel) => {
  const zone = name ? zonesOf(template).find((one) => one.zoneId === zoneId) : undefined
  return isSingleContentZone(zone) ? { hideScheduling: true, hideTransition: true, hideFrequency: true } : {}
}

async function createChannel({ name, template, zoneId }: NewChannel) {
  const { currentNetworkId, currentAccountId } = sessionService.getUserSession()
  const created = await playlistService.createChannel({
    name,
    networkId: String(currentNetworkId),
    accountId: currentAccountId === undefined ? undefined : String(currentAccountId),
    templateId: template && (template.templateId ?? template.id),
    sources: [],
  })
  if (!created) throw new Error('The server has made no channel.')
  return { id: created.id, name: created.name, zoneId }
}

interface FieldsProps {
  value: NewChannel
  allowedTypes: AllowedZoneTypes | undefined
  onChange(value: NewChannel): void
}

const NewChannelFields = ({ value, allowedTypes, onChange }: FieldsProps) => (
  <>
    <Input
      label={t('COMMON.LABELS.NAME', 'Name')}
      value={value.name}
      maxLength={100}
      onChange={(event) => onChange({ ...value, name: event.target.value })}
    />
    <RazTemplateSelector
      value={value.template}
      onChange={(template) => {
        onChange({ ...value, template, zoneId: usualZoneOf(zonesFor(zonesOf(template), allowedTypes))?.zoneId })
      }}
    />
    <ZoneChoice
      zones={zonesOf(value.template)}
      value={value.zoneId}
      allowedTypes={allowedTypes}
      onChange={(zoneId) => onChange({ ...value, zoneId })}
    />
  </>
)
