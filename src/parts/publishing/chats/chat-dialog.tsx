import { Plus } from 'lucide-react'
import { useEffect, useState } from 'react'
import { readChannelType } from '~/data/channels/labels'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { readChannelZones } from '~/data/playlists/channel-zones'
import type { FullZone } from '~/data/playlists/device-template'
import type { AppPublishingConfiguration, AppPublishingTargetApp, MAITarget } from '~/data/publishing/app-publishing'
import { getNewChatSettings, nameOfChat, nameOfChatApp } from '~/data/publishing/chat-settings'
import { publishingService } from '~/data/publishing/publishing-service'
import { Button } from '~/kit/buttons/button'
import { Skeleton } from '~/kit/feedback/skeleton'
import { ComboBox } from '~/kit/fields/combo-box'
import { Select } from '~/kit/fields/select'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { useLoaded } from '~/kit/layout/use-loaded'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import { radii } from '~/kit/styles/tokens'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isDeepEqual } from '~/platform/equality'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import type { ChatSource } from '../dialogs'
import { ChatSettings, surroundingsOf } from './chat-settings'

type Properties = DialogProps<'razAppPublishingModal'>

/** Connects a chat with a channel, or changes what goes to one that is connected. */
export default function RazAppPublishingModal(properties: Properties) {
  const { source, mode, app } = properties.resolve.options
  const { result: zones, hasFailed, reload } = useLoaded(() => readZones(source))
  const isEdited = mode === 'edit' && app !== undefined
  return (
    <>
      <ModalHeader subtitle={isEdited ? nameOfChat(app) : source.sourceObj?.name}>
        {isEdited ? t('COMMON.LABELS.SETTINGS', 'Settings') : t('PUBLISHING.CHATS.ADD', 'Add a chat')}
      </ModalHeader>
      {zones ? (
        <Form {...properties} zones={zones} />
      ) : (
        <ModalBody>
          {hasFailed ? (
            <LoadFailure text={t('PUBLISHING.CHAT.NO_CHANNEL', 'The channel didn’t load.')} onTryAgain={reload} />
          ) : (
            <Skeleton height={240} borderRadius={radii.lg} />
          )}
        </ModalBody>
      )}
    </>
  )
}

/** Only playlists have some. */
const readZones = async ({ id, sourceObj }: ChatSource): Promise<FullZone[]> =>
  id && readChannelType(sourceObj?.type) === RAZEnums.ChannelType.Playlist ? readChannelZones({ id }) : []

interface ChosenChat {
  app: AppPublishingTargetApp
  chat: MAITarget
}

function Form({ resolve: { options }, close, dismiss, guard, zones }: Properties & { zones: FullZone[] }) {
  const { source, mode, app } = options
  const edited = mode === 'edit' ? app : undefined
  const channelName = source.sourceObj?.name
  const [start] = useState(
    (): AppPublishingConfiguration =>
      edited?.configuration ??
      (edited
        ? {}
        : {
            ...getNewChatSettings(channelName, surroundingsOf(source.spaceType)),
            // Where there is no choice, nobody has to make one.
            ...(zones.length === 1 && { zoneIds: zones.map(({ zoneId }) => zoneId) }),
          }),
  )
  const [settings, setSettings] = useState(start)
  const [chosen, setChosen] = useState<ChosenChat>()
  const [isUploading, setIsUploading] = useState(false)
  const [isSaving, setIsSaving] = useState(false)
  const isChanged = chosen !== undefined || !isDeepEqual(start, settings)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  const hasZone = zones.length === 0 || (settings.zoneIds ?? []).length > 0
  const hasType = settings.allowedContentTypes?.length !== 0 || start.allowedContentTypes?.length === 0
  const send = (): PromiseLike<unknown> | undefined => {
    if (edited) return publishingService.updateAppPublishingTargetConfig(edited, { before: start, after: settings })
    return chosen && publishingService.addAppPublishingTarget(toNewTarget(source.id, chosen, settings))
  }
  const save = async () => {
    setIsSaving(true)
    try {
      await send()
      close()
    } catch (failure) {
      tellFailure(failure)
      setIsSaving(false)
    }
  }

  return (
    <>
      <ModalBody className={widerStack}>
        {!edited && <ChatChoice onChange={setChosen} />}
        {(edited ?? chosen) && (
          <ChatSettings
            settings={settings}
            onChange={setSettings}
            appType={edited?.appType ?? chosen?.app.type ?? ''}
            channelName={channelName}
            spaceType={source.spaceType}
            zones={zones}
            onUploadingChange={setIsUploading}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button
          disabled={!isChanged || (!edited && !chosen) || !hasZone || !hasType || isUploading}
          loading={isSaving}
          onClick={() => void save()}
        >
          {edited ? t('COMMON.ACTIONS.SAVE', 'Save') : t('COMMON.ACTIONS.ADD', 'Add')}
        </Button>
      </ModalFooter>
    </>
  )
}

const toNewTarget = (channelId: string, { app, chat }: ChosenChat, configuration: AppPublishingConfiguration) => ({
  appId: app.id,
  appType: app.type,
  targetId: chat.id,
  parentTargetName: chat.parentTargetName,
  parentTargetId: chat.parentTargetId,
  channelId,
  configuration,
})

/** First the app, then one of its chats. */
function ChatChoice({ onChange }: { onChange(chosen: ChosenChat | undefined): void }) {
  const { result: apps, hasFailed, reload } = useLoaded(getAppList)
  const [appId, setAppId] = useState<string>()
  const app = apps?.find(({ id }) => id === appId) ?? apps?.[0]
  const choose = (id: string) => {
    setAppId(id)
    onChange(undefined)
  }
  const connect = async () => {
    const passport = await modalHelper.openCreatePassportModal('publishing').catch(() => undefined)
    if (!passport) return
    choose(passport.id)
    reload()
  }
  const connectButton = (
    <Button category="blind" icon={Plus} onClick={() => void connect()}>
      {t('PUBLISHING.CHATS.CONNECT', 'Connect a chat app')}
    </Button>
  )

  if (!apps && hasFailed)
    return <LoadFailure text={t('PUBLISHING.CHAT.NO_APPS_LOADED', 'The chat apps didn’t load.')} onTryAgain={reload} />
  if (!apps) return <Skeleton height={120} borderRadius={radii.lg} />
  if (!app)
    return (
      <EmptyState text={t('PUBLISHING.CHATS.NO_APPS', 'No chat app is connected yet.')}>{connectButton}</EmptyState>
    )
  return (
    <div className={wideStack}>
      <Select
        label={t('PUBLISHING.CHAT.APP', 'Chat app')}
        options={apps.map((one) => ({ value: one.id, label: nameOfChatApp(one) }))}
        value={app.id}
        onChange={choose}
      />
      <ChatField key={app.id} appId={app.id} onChange={(chat) => onChange(chat && { app, chat })} />
      {connectButton}
    </div>
  )
}

const getAppList = () =>
  publishingService.getAppPublishingTargetsApps({ maxResults: 200, sortBy: '-createdAt' }).map(({ items }) => items)

interface ChatRow extends SuggestionRow {
  id: string
  chat: MAITarget
}

/** One app's chats: with another app it begins anew, so that no answer about the former one can come late. */
function ChatField({ appId, onChange }: { appId: string; onChange(chat: MAITarget | undefined): void }) {
  const [chosen, setChosen] = useState<ChatRow | null>(null)
  return (
    <ComboBox<ChatRow>
      label={t('PUBLISHING.CHAT.CHAT', 'Chat')}
      placeholder={t('PUBLISHING.CHAT.FIND', 'Find a chat by its name')}
      value={chosen}
      onChange={(row) => {
        const found = row && 'chat' in row ? row : null
        setChosen(found)
        onChange(found?.chat)
      }}
      retrieveItemsAsync={(keywords, { start }) =>
        publishingService
          .getAppPublishingTargetsMAITargetsByApp(appId, { start, maxResults: 20, keywords })
          .map(({ items, size }) => ({ size, items: items.map(toRow) }))
      }
    />
  )
}

const toRow = (chat: MAITarget): ChatRow => ({
  id: chat.id,
  name: nameOfChat({ targetName: chat.name, parentTargetName: chat.parentTargetName }),
  chat,
})
