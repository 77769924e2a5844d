import { useEffect, useState } from 'react'
import type { Channel, ChannelGroup } from '~/data/channels/channel'
import { channelHelper } from '~/data/channels/channel-helper'
import { getChannelGroupPicture } from '~/data/channels/channel-picture'
import { channelGroupHelper } from '~/data/channels/channel-group-helper'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { Thumbnail } from '~/kit/media/thumbnail'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { cssColorOf } from '~/kit/styles/color'
import { ChannelThumbnail } from '~/parts/channels/channel-thumbnail'
import { RazTemplateSelector } from '~/parts/playlists/template-selector'
import { type DialogProps, modalService } from '~/platform/dialogs'
import { type ChannelType, RAZEnums } from '~/platform/enums/raz-enums'
import { readFailure } from '~/platform/requests/failure-texts'
import { routerService } from '~/platform/router/router'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import * as styles from './creation.css'
import { useGroupNameCheck } from '../group-name-check'
import { createRecord, type NewKind, type NewRecordForm, readSignTypes } from './new-record'

/** Makes a channel of any type, or a group of channels. */
export default function RazCreateModal({ resolve, close, dismiss, guard }: DialogProps<'razCreateModal'>) {
  const { channel, options = {} } = resolve.model
  const kind = channel.type
  const isGroup = kind === 'channelgroup'
  const [form, setForm] = useState<NewRecordForm>({ name: '', signType: RAZEnums.SignsType.Advanced })
  const [template, setTemplate] = useState<DeviceTemplate>()
  const [isCreating, setIsCreating] = useState(false)
  const nameCheck = useGroupNameCheck(isGroup ? form.name : '')
  const update = (changes: Partial<NewRecordForm>) => setForm((present) => ({ ...present, ...changes }))
  const canCreate = form.name.trim() !== '' && !nameCheck.isRunning && !nameCheck.error

  const isChanged = [form.name, form.color, form.thumbnail].some(Boolean)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const create = async () => {
    if (!canCreate || isCreating) return
    setIsCreating(true)
    try {
      const templateId = template && (template.templateId ?? template.id)
      const created = await createRecord(kind, { ...form, templateId }, options.networkId)
      if (!created) throw new Error('The server has made nothing.')
      close(created)
      announce(created)
    } catch (failure) {
      setIsCreating(false)
      notificationHelper.showError(
        escapeHtml(
          readFailure(failure) ?? t('CHANNELS.ERRORS.NOT_CREATED', 'It couldn’t be created. Please try again.'),
        ),
      )
    }
  }

  return (
    <>
      <ModalHeader>{options.header ?? titleOf(kind)}</ModalHeader>
      <ModalBody className={styles.fields}>
        <LookField kind={kind} form={form} onChange={update} />
        <Input
          autoFocus
          label={t('COMMON.LABELS.NAME', 'Name')}
          value={form.name}
          maxLength={100}
          error={nameCheck.error}
          onChange={(event) => update({ name: event.target.value })}
        />
        {kind === RAZEnums.ChannelType.Playlist && <RazTemplateSelector value={template} onChange={setTemplate} />}
        {kind === RAZEnums.ChannelType.Sign && (
          <SignTypeField value={form.signType} onChange={(signType) => update({ signType })} />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!canCreate} loading={isCreating} onClick={() => void create()}>
          {t('COMMON.ACTIONS.CREATE', 'Create')}
        </Button>
      </ModalFooter>
    </>
  )
}

function titleOf(kind: NewKind): string {
  if (kind === 'channelgroup') return t('CHANNELS.GROUPS.LABELS.CREATE', 'Create Channel Group')
  if (kind === RAZEnums.ChannelType.Sign) return t('CHANNELS.LABELS.CREATE_ADVANCED', 'Create Advanced Channel')
  return t('CHANNELS.LABELS.CREATE', 'Create {{type}} Channel', { type: kind })
}

function announce(created: Channel | ChannelGroup): void {
  const page =
    created._dtoType === 'channelChannel' ? channelHelper.findPage(created) : channelGroupHelper.findPage(created)
  const href = routerService.getHrefOf(page)
  const name = escapeHtml(created.name)
  notificationHelper.showSuccess(
    t('CHANNELS.MESSAGES.CREATED', '{{name}} has been created.', {
      name: href ? `<a href="${escapeHtml(href)}">${name}</a>` : name,
    }),
  )
}

interface FieldProps {
  kind: NewKind
  form: NewRecordForm
  onChange(changes: Partial<NewRecordForm>): void
}

/** The picture and the colour, which the icon dialogs choose. */
function LookField({ kind, form, onChange }: FieldProps) {
  const edit = async () => {
    try {
      onChange(kind === 'channelgroup' ? await chooseBackground(form) : await chooseIcon(kind, form))
    } catch (reason) {
      if (reason === undefined) return
      notificationHelper.showError(t('CHANNELS.ERRORS.THUMBNAIL', 'Failed to upload the thumbnail. Please try again.'))
    }
  }
  const { color, thumbnail: backgroundURL } = form
  return (
    <div className={styles.look}>
      {kind === 'channelgroup' ? (
        <Thumbnail
          size={72}
          kind="channel-group"
          imageSrc={getChannelGroupPicture({ backgroundURL })}
          iconColor={color && cssColorOf(color)}
        />
      ) : (
        <ChannelThumbnail size={72} channel={{ id: '', type: kind, ...iconOf(form) }} />
      )}
      <Button category="blind" size="small" onClick={() => void edit()}>
        {t('CHANNELS.ACTIONS.CHANGE_PICTURE', 'Change picture')}
      </Button>
    </div>
  )
}

type Look = Pick<NewRecordForm, 'color' | 'thumbnail' | 'pictureId'>

const iconOf = ({ color, thumbnail, pictureId }: Look) => ({
  iconColor: color,
  thumbnailURL: thumbnail,
  customThumbnailResourceId: pictureId,
})

async function chooseIcon(type: ChannelType, look: Look): Promise<Look> {
  const channel = { type, ...iconOf(look) }
  await modalService.openCustom({ component: 'editChannelIconModal', size: 'ovui-workflow', resolve: { channel } })
  const { iconColor: color, thumbnailURL: thumbnail, customThumbnailResourceId: pictureId } = channel
  return { color, thumbnail, pictureId }
}

async function chooseBackground({ color, thumbnail, pictureId }: Look): Promise<Look> {
  const channelGroup = { backgroundColor: color, backgroundURL: thumbnail, customBackgroundResourceId: pictureId }
  const resolve = { channelGroup }
  await modalService.openCustom({ component: 'editChannelGroupIconModal', size: 'ovui-workflow', resolve })
  return {
    color: channelGroup.backgroundColor,
    thumbnail: channelGroup.backgroundURL,
    pictureId: channelGroup.customBackgroundResourceId,
  }
}

interface SignTypeProps {
  value: NewRecordForm['signType']
  onChange(type: NewRecordForm['signType']): void
}

function SignTypeField({ value, onChange }: SignTypeProps) {
  const { result: types = [] } = useLoaded(readSignTypes)
  if (types.length < 2) return null
  return <Select label={t('CHANNELS.LABELS.SIGN_TYPE', 'Kind')} options={types} value={value} onChange={onChange} />
}
