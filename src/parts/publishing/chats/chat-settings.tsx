import { type ReactNode, useState } from 'react'
import type {
  AppPublishingConfiguration,
  ArticleDisplay,
  ChatContentType,
  ChatLinkTarget,
  ContentUpdatedAction,
  RemovalAction,
} from '~/data/publishing/app-publishing'
import {
  canLinkPicture,
  type ChatBlock,
  chatBlocks,
  chatContentTypes,
  getLinkTargets,
  getNewChatSettings,
  showBlocks,
} from '~/data/publishing/chat-settings'
import { isOn } from '~/data/channels/channel-helper'
import type { FullZone } from '~/data/playlists/device-template'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import type { FieldOption } from '~/kit/fields/field-option'
import { Input } from '~/kit/fields/input'
import { MultiSelect, Select } from '~/kit/fields/select'
import { wideStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { nameOfZone } from '~/parts/playlists/zone-field'
import { TimeZoneField } from '~/parts/reservations/date-range/time-zone-field'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { FeatureEnums } from '~/platform/enums/feature-enums'
import { t } from '~/platform/texts/texts'
import { ContentRulesEditor } from '../content-rules-editor'
import { ContentTagRules } from '../content-tag-rules'
import type { ChatSource } from '../dialogs'

export type ChangeSettings = (change: (settings: AppPublishingConfiguration) => AppPublishingConfiguration) => void

interface Props {
  /** What isn't settled shows as it is usual, and stays open until somebody chooses something. */
  settings: AppPublishingConfiguration
  onChange: ChangeSettings
  appType: string
  channelName: string | undefined
  spaceType: ChatSource['spaceType']
  /** Of a channel that plays in several parts of a screen. */
  zones: readonly FullZone[]
  /** A picture is on its way, or has come. */
  onUploadingChange(isUploading: boolean): void
}

/** What of a channel a chat hears of, and how it looks there. */
export function ChatSettings({ settings, onChange, appType, channelName, spaceType, zones, onUploadingChange }: Props) {
  const usual = getNewChatSettings(channelName, surroundingsOf(spaceType))
  const set = (part: AppPublishingConfiguration) => onChange((current) => ({ ...current, ...part }))
  return (
    <>
      <Group title={t('PUBLISHING.CHAT.WHAT', 'What is posted')}>
        {zones.length > 0 && (
          <MultiSelect
            label={t('PUBLISHING.CHAT.ZONES', 'From these zones')}
            labelRequired
            options={zones.map((zone) => ({ value: zone.zoneId, label: nameOfZone(zone) }))}
            value={settings.zoneIds ?? []}
            onChange={(zoneIds) => set({ zoneIds })}
          />
        )}
        {spaceType ? (
          <ContentRulesEditor
            spaceType={spaceType}
            rules={{ ...settings, types: settings.allowedPostTypes }}
            onChange={({ types, ...rules }) => set(types ? { allowedPostTypes: types } : rules)}
          />
        ) : (
          <>
            <CheckboxGroup
              label={t('PUBLISHING.CHAT.TYPES', 'Content types')}
              error={
                settings.allowedContentTypes?.length === 0
                  ? t('PUBLISHING.CHAT.NO_TYPE', 'Choose at least one type.')
                  : undefined
              }
              options={chatContentTypes.map((value) => ({ value, label: getTypeLabels()[value] }))}
              value={settings.allowedContentTypes ?? usual.allowedContentTypes}
              onChange={(allowedContentTypes) => set({ allowedContentTypes })}
            />
            <ContentTagRules rules={settings} onChange={set} />
          </>
        )}
      </Group>
      <Message {...{ settings, onChange, appType, spaceType, usual, onUploadingChange }} />
      <Group title={t('PUBLISHING.CHAT.LATER', 'What happens later')}>
        <Select
          label={t('PUBLISHING.CHAT.UPDATED', 'When a content changes')}
          options={getUpdateOptions()}
          value={settings.contentUpdatedAction ?? usual.contentUpdatedAction}
          onChange={(contentUpdatedAction) => set({ contentUpdatedAction })}
        />
        <Select
          label={t('PUBLISHING.CHAT.DELETED', 'When it is deleted')}
          options={getRemovalOptions()}
          value={settings.contentDeletedAction ?? usual.contentDeletedAction}
          onChange={(contentDeletedAction) => set({ contentDeletedAction })}
        />
        <Select
          label={t('PUBLISHING.CHAT.UNSUBSCRIBED', 'When the channel is no longer posted to this chat')}
          options={getRemovalOptions()}
          value={settings.channelUnsubscribedAction ?? usual.channelUnsubscribedAction}
          onChange={(channelUnsubscribedAction) => set({ channelUnsubscribedAction })}
        />
      </Group>
    </>
  )
}

interface MessageProps extends Pick<Props, 'settings' | 'onChange' | 'appType' | 'spaceType' | 'onUploadingChange'> {
  usual: ReturnType<typeof getNewChatSettings>
}

/** Its sender, its parts, and where a tap on them leads. */
function Message({ settings, onChange, appType, spaceType, usual, onUploadingChange }: MessageProps) {
  const { bot, headline, article, thumbnail, channel } = { ...usual.blocks, ...settings.blocks }
  const setBlocks = (part: AppPublishingConfiguration['blocks']) =>
    onChange((current) => ({ ...current, blocks: { ...usual.blocks, ...current.blocks, ...part } }))
  // It comes back with the article.
  const [articleDisplay, setArticleDisplay] = useState<ArticleDisplay>(
    article.display === 'Full' ? 'Full' : 'Abbreviation',
  )
  const displays = { headline, article, thumbnail, channel }
  const shown = chatBlocks.filter((block) => displays[block].display !== 'None')
  return (
    <Group title={t('PUBLISHING.CHAT.LOOK', 'How it looks')}>
      <Input
        label={t('PUBLISHING.CHAT.BOT', 'Posted by')}
        hint={t('PUBLISHING.CHAT.BOT_HINT', 'The name that the chat shows as the sender.')}
        value={bot.name ?? ''}
        onChange={({ target }) => setBlocks({ bot: { ...bot, name: target.value } })}
      />
      <ClmImageUploader
        label={t('PUBLISHING.CHAT.LOGO', 'Picture of the sender')}
        contentId={settings.blocks?.bot?.logoContentId}
        contentUrl={settings.blocks?.bot?.logoWorkspaceUrl}
        onStart={() => onUploadingChange(true)}
        onError={() => onUploadingChange(false)}
        onSuccess={({ contentId, contentUrl }) => {
          onUploadingChange(false)
          setBlocks({
            bot: { name: bot.name, logoContentId: contentId ?? undefined, logoWorkspaceUrl: contentUrl ?? undefined },
          })
        }}
        onDelete={() => {
          onUploadingChange(false)
          setBlocks({ bot: { name: bot.name } })
        }}
      />
      <CheckboxGroup
        label={t('PUBLISHING.CHAT.BLOCKS', 'A message has')}
        options={chatBlocks.map((value) => ({ value, label: getBlockLabels()[value] }))}
        value={shown}
        onChange={(chosen) => setBlocks(showBlocks(displays, chosen, articleDisplay))}
      />
      {shown.includes('headline') && (
        <LinkField
          label={t('PUBLISHING.CHAT.HEADLINE_LINK', 'The headline leads to')}
          spaceType={spaceType}
          value={headline.linkTarget}
          onChange={(linkTarget) => setBlocks({ headline: { ...headline, linkTarget } })}
        />
      )}
      {shown.includes('article') && (
        <Select
          label={t('PUBLISHING.CHAT.ARTICLE_LENGTH', 'Of the text it has')}
          options={[
            { value: 'Abbreviation', label: t('PUBLISHING.CHAT.ABBREVIATION', 'The beginning') },
            { value: 'Full', label: t('PUBLISHING.CHAT.FULL', 'All of it') },
          ]}
          value={articleDisplay}
          onChange={(display) => {
            setArticleDisplay(display)
            setBlocks({ article: { display } })
          }}
        />
      )}
      {shown.includes('thumbnail') && canLinkPicture(appType) && (
        <LinkField
          label={t('PUBLISHING.CHAT.PICTURE_LINK', 'The picture leads to')}
          spaceType={spaceType}
          value={thumbnail.linkTarget}
          onChange={(linkTarget) => setBlocks({ thumbnail: { ...thumbnail, linkTarget } })}
        />
      )}
      <TimeZoneField
        value={settings.timeZone ?? usual.timeZone}
        onChange={(timeZone) => onChange((current) => ({ ...current, timeZone }))}
      />
    </Group>
  )
}

export const surroundingsOf = (spaceType: ChatSource['spaceType']) => ({
  hasEmployeeApp: isOn(FeatureEnums.Feature.EmployeeAppModule),
  hasPosts: spaceType !== undefined,
})

interface LinkFieldProps extends Pick<Props, 'spaceType'> {
  label: string
  value: ChatLinkTarget | undefined
  onChange(value: ChatLinkTarget): void
}

function LinkField({ label, spaceType, value, onChange }: LinkFieldProps) {
  const offered = getLinkTargets(surroundingsOf(spaceType))
  const [usual = 'None'] = offered
  return (
    <Select
      label={label}
      options={offered.map((target) => ({ value: target, label: getLinkLabels()[target] }))}
      value={value && offered.includes(value) ? value : usual}
      onChange={onChange}
    />
  )
}

const Group = ({ title, children }: { title: string; children: ReactNode }) => (
  <section className={wideStack} aria-label={title}>
    <h3 className={text.heading5}>{title}</h3>
    {children}
  </section>
)

const getTypeLabels = (): Record<ChatContentType, string> => ({
  card: t('PUBLISHING.CHAT.CARDS', 'Cards'),
  image: t('PUBLISHING.CHAT.IMAGES', 'Images'),
  video: t('PUBLISHING.CHAT.VIDEOS', 'Videos'),
})

const getBlockLabels = (): Record<ChatBlock, string> => ({
  headline: t('PUBLISHING.CHAT.HEADLINE', 'Headline'),
  article: t('PUBLISHING.CHAT.ARTICLE', 'Text'),
  thumbnail: t('PUBLISHING.CHAT.THUMBNAIL', 'Picture'),
  channel: t('PUBLISHING.CHAT.CHANNEL', 'Name of the channel'),
})

const getLinkLabels = (): Record<ChatLinkTarget, string> => ({
  GoToContentReferralOrConnectUrl: t('PUBLISHING.CHAT.LINK_ANY', 'Its own page, or else the employee app'),
  GoToContentReferralUrl: t('PUBLISHING.CHAT.LINK_OWN', 'Its own page'),
  GoToConnectUrl: t('PUBLISHING.CHAT.LINK_APP', 'The employee app'),
  None: t('PUBLISHING.CHAT.LINK_NONE', 'Nowhere'),
})

const getUpdateOptions = (): FieldOption<ContentUpdatedAction>[] => [
  { value: 'Update', label: t('PUBLISHING.CHAT.UPDATE', 'The message changes too') },
  { value: 'Repost', label: t('PUBLISHING.CHAT.REPOST', 'It is posted again') },
  { value: 'None', label: t('PUBLISHING.CHAT.KEEP', 'The message stays as it is') },
]

const getRemovalOptions = (): FieldOption<RemovalAction>[] => [
  { value: 'Delete', label: t('PUBLISHING.CHAT.DELETE', 'The message is deleted too') },
  { value: 'None', label: t('PUBLISHING.CHAT.KEEP', 'The message stays as it is') },
]
