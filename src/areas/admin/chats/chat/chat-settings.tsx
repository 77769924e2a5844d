import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { CollabChat, CollabChatConfig } from '~/data/chats/chat'
import { collabSubscriptionService } from '~/data/chats/collab-subscription-service'
import { CheckboxGroup } from '~/kit/fields/checkbox'
import { PageSection } from '~/kit/layout/page-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { ContentTagRules } from '~/parts/publishing/content-tag-rules'
import { byField, byItem, type Change, repeatChange } from '~/platform/changes'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'

type Settings = Required<Omit<CollabChatConfig, 'serviceUrl'>>

/** What of its channels a chat hears of, and when its posts go again. */
export const ClbChatSettings = observer(function ClbChatSettings({ chat, isReadOnly }: Props) {
  const [draft] = useState(() =>
    createDraft(readChatSettings(chat.config), (edit) => saveSettings(chat.id, edit), {
      readAnswer: (settings) => settings,
    }),
  )
  useEffect(() => draft.renew(readChatSettings(chat.config)), [draft, chat])
  const { model } = draft
  return (
    <div className={form}>
      <PageSection title={t('COLLAB.SETTINGS.WHAT', 'What is posted')}>
        <div className={wideStack}>
          <ContentTagRules
            rules={{ allowedContentWithTags: model.includeTags, excludedContentWithTags: model.excludeTags }}
            onChange={({ allowedContentWithTags = model.includeTags, excludedContentWithTags = model.excludeTags }) =>
              change(model, { includeTags: allowedContentWithTags, excludeTags: excludedContentWithTags })
            }
            disabled={isReadOnly}
          />
        </div>
      </PageSection>
      <PageSection title={t('COLLAB.SETTINGS.LATER', 'What happens later')}>
        <CheckboxGroup
          label={t('COLLAB.SETTINGS.DELETE', 'A post in the chat is deleted when')}
          options={getReasons()}
          value={reasons.filter((reason) => model[reason])}
          onChange={(chosen) =>
            change(model, {
              deleteOnContentUpdate: chosen.includes('deleteOnContentUpdate'),
              deleteOnContentRemove: chosen.includes('deleteOnContentRemove'),
              deleteOnChannelRemove: chosen.includes('deleteOnChannelRemove'),
            })
          }
          disabled={isReadOnly}
        />
      </PageSection>
      <DraftSaveBar draft={draft} />
    </div>
  )
})

interface Props {
  chat: CollabChat
  isReadOnly: boolean
}

const reasons = ['deleteOnContentUpdate', 'deleteOnContentRemove', 'deleteOnChannelRemove'] as const

const getReasons = () => [
  { value: reasons[0], label: t('COLLAB.SETTINGS.UPDATED', 'its content changes') },
  { value: reasons[1], label: t('COLLAB.SETTINGS.REMOVED', 'its content is removed from the channel') },
  { value: reasons[2], label: t('COLLAB.SETTINGS.CHANNEL_REMOVED', 'the channel is removed from the chat') },
]

/** With what holds until somebody settles it: a post goes with its content, and stays otherwise. */
export const readChatSettings = (config: CollabChatConfig = {}): Settings => ({
  includeTags: config.includeTags ?? [],
  excludeTags: config.excludeTags ?? [],
  deleteOnContentUpdate: config.deleteOnContentUpdate ?? false,
  deleteOnContentRemove: config.deleteOnContentRemove ?? true,
  deleteOnChannelRemove: config.deleteOnChannelRemove ?? false,
})

/** They are saved as a whole, with what only the chat tool knows. */
async function saveSettings(id: string, edit: Change<Settings>): Promise<Settings> {
  const now = await collabSubscriptionService.getChat(id)
  if (!now) throw new Error('The chat has been removed.')
  const byTag = byItem((tag: string) => tag)
  const settings = repeatChange(readChatSettings(now.config), edit, byField({ includeTags: byTag, excludeTags: byTag }))
  await collabSubscriptionService.updateChat({ id, config: { ...now.config, ...settings } })
  return settings
}
