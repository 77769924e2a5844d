/*
 * Edits whether people may react to, comment on and share a topic's pages. `readSettings` turns
 * the configuration into three plain values for the draft, while the full entries stay in
 * `settings`, because each field also needs to show what is inherited. Saving reads the topic
 * afresh, lays the changed fields over it and sends the result through `useUpdateTopic`; the
 * answer then renews both the entries and the draft.
 */
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { SettingEntry } from '~/data/feeds/feed-configuration'
import type { Topic, TopicSettings } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { PageSection } from '~/kit/layout/page-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { InheritedSetting } from '~/parts/feeds/inherited-setting'
import { findChangedFields } from '~/platform/changes'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { getSocialNames, socialSettings } from '../social-names'
import { useUpdateTopic } from '../topic-queries'

/** What people may do with the pages of a topic. */
const TopicSocialForm = observer(function TopicSocialForm({ topic }: { topic: Topic }) {
  const { mutateAsync: update } = useUpdateTopic()
  // Kept beside the draft, which holds only the chosen values and not the `defaultValue` that
  // `isFixed` looks at.
  const [settings, setSettings] = useState(topic.configuration)
  const [draft] = useState(() =>
    createDraft(
      readSettings(topic),
      async ({ before, after }) => {
        // Servers replace all three at once.
        const { configuration: current } = await topicApiService.getTopic(topic.id)
        // Starts from what the server has now, so that a choice somebody else has saved meanwhile
        // isn't undone. A setting without a value becomes 'Undefined', which means that it is
        // inherited.
        const stored = Object.fromEntries(socialSettings.map((name) => [name, current?.[name]?.value ?? 'Undefined']))
        // The order matters: changes win over stored values. If only `comment` was changed here to
        // 'Off', `reaction` and `share` go out as just read.
        const configuration = { ...stored, ...findChangedFields(before, after) }
        return update({ topicId: topic.id, topic: { configuration } })
      },
      {
        failure: t('PAGES.TOPIC.SOCIAL_NOT_SAVED', 'Failed to save topic permissions settings'),
        readAnswer(changed) {
          setSettings(changed.configuration)
          return readSettings(changed)
        },
      },
    ),
  )
  const { model } = draft
  const names = getSocialNames()
  return (
    <PageSection>
      <div className={`${wideStack} ${form}`}>
        {socialSettings.map((name) => (
          <InheritedSetting
            key={name}
            label={names[name]}
            value={model[name]}
            entry={settings?.[name]}
            isFixed={isFixed(settings?.[name])}
            onChange={(value) => change(model, { ...model, [name]: value })}
          />
        ))}
      </div>
      <DraftSaveBar draft={draft} />
    </PageSection>
  )
})
export default TopicSocialForm

/** What is settled for the whole organisation overrides any choice. */
const isFixed = (entry: Partial<TopicSettings[keyof TopicSettings]> | undefined) =>
  entry?.defaultValue?.startsWith('Always') === true

function readSettings({
  configuration,
}: Pick<Topic, 'configuration'>): Record<keyof TopicSettings, SettingEntry['value']> {
  const valueOf = (name: keyof TopicSettings) => {
    const entry = configuration?.[name]
    // With a `defaultValue` of 'AlwaysOff' and an own value of 'On', the form holds 'Undefined'.
    // Unless that is changed, saving sends the stored 'On' again, so the own choice isn't lost.
    return isFixed(entry) ? 'Undefined' : (entry?.value ?? 'Undefined')
  }
  return { reaction: valueOf('reaction'), comment: valueOf('comment'), share: valueOf('share') }
}
