import { useCurrentStateAndParams } from '@uirouter/react'
import { useEffect, useEffectEvent, useRef } from 'react'
import { ServerPage } from '~/parts/legacy-pages/server-page'
import { framedPages, receiveMessages } from '~/platform/hosts/window-messages'
import { isRecord } from '~/platform/records'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { useOpenChannel } from './open-channel'

/** The page of the server that belongs to each tab, by the state. */
const pages: Readonly<Record<string, { file: string; getTitle(): string }>> = {
  'channels.edit.sign.overview': {
    file: 'applicationLanding.aspx',
    getTitle: () => t('COMMON.LABELS.OVERVIEW', 'Overview'),
  },
  'channels.edit.sign.edit': { file: 'application-edit.aspx', getTitle: () => t('COMMON.ACTIONS.EDIT', 'Edit') },
  'channels.edit.sign.data': { file: 'application-data.aspx', getTitle: () => t('COMMON.ACTIONS.EDIT', 'Edit') },
  'channels.edit.sign.actions': {
    file: 'application-actions.aspx',
    getTitle: () => t('COMMON.LABELS.ACTIONS', 'Actions'),
  },
  'channels.edit.sign.preview': {
    file: 'application-preview.aspx',
    getTitle: () => t('COMMON.LABELS.PREVIEW', 'Preview'),
  },
  'channels.edit.sign.schedule': {
    file: 'application-schedule.aspx',
    getTitle: () => t('COMMON.LABELS.SCHEDULE', 'Schedule'),
  },
  'channels.edit.sign.player': {
    file: 'application-players.aspx',
    getTitle: () => t('CHANNELS.SIGNS.PLAYERS', 'Where it plays'),
  },
  'channels.edit.sign.settings.permissions': {
    file: 'application-permission.aspx',
    getTitle: () => t('COMMON.LABELS.PERMISSIONS', 'Permissions'),
  },
  'channels.edit.sign.settings.advanced': {
    file: 'application-properties.aspx',
    getTitle: () => t('CHANNELS.LABELS.PROPERTIES', 'Properties'),
  },
}

/** A page of the server in which an advanced channel is edited. It tells us what happens there. */
export default function EditSignPage() {
  const { state } = useCurrentStateAndParams()
  const { id } = useOpenChannel()
  useSignMessages()
  const page = pages[state.name ?? '']
  if (!page) return null
  const base = configurationService.getCurrentBaseUrl()
  return <ServerPage title={page.getTitle()} address={address`${base}/app/${page.file}?appguid=${id}&hidetab=true`} />
}

function useSignMessages() {
  const { id, channel, signs } = useOpenChannel()
  const hasChanges = useRef(false)
  useEffect(() => guardChanges(() => hasChanges.current), [])

  const handle = useEffectEvent(({ name, argument }: SignMessage) => {
    if (name === 'dirty') hasChanges.current = argument === true
    if (name === 'savesetting') {
      hasChanges.current = false
      void channel.read()
      void signs.read()
    }
    const state = name === 'redirect' && typeof argument === 'string' ? destinations.get(argument) : undefined
    if (state) void routerService.navigate(state, { id })
  })
  useEffect(
    () => receiveMessages({ from: framedPages, read: readSignMessage, handle: (message) => handle(message) }),
    [],
  )
}

interface SignMessage {
  name: string
  argument: unknown
}

const destinations = new Map(
  Object.entries({
    setting: 'channels.edit.sign.settings.advanced',
    overview: 'channels.edit.sign.overview',
    players: 'channels.edit.sign.player',
  } as const),
)

/** Only the message's name may be written in any case. */
const readSignMessage = (data: unknown): SignMessage | undefined =>
  isRecord(data) && typeof data.message === 'string'
    ? { name: data.message.toLowerCase(), argument: data.data }
    : undefined
