import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import type { SubscriptionMode } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { Topic } from '~/data/feeds/topic'
import { userService } from '~/data/users/user-service'
import { RadioGroup } from '~/kit/fields/radio-group'
import { PageSection } from '~/kit/layout/page-parts'
import { useLoaded } from '~/kit/layout/use-loaded'
import { widerStack } from '~/kit/styles/arranging.css'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { PublishingFollowDropdown } from '~/parts/publishing/employee-app/publishing-follow-dropdown'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { change } from '~/platform/records'
import { criteriaHelper } from '~/platform/requests/criteria'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { useOpenTopic } from './open-topic'
import { isAudienceComplete, readAudience, saveAudience } from './topic-audience'

/** Whom a topic is for, and how they come to follow it. */
export default function PagesEditTopicPublish() {
  const topic = useOpenTopic()
  return (
    <LoadedForm
      fields={2}
      read={() => feedConfigurationClient.getFeedConfiguration(topic.id)}
      failure={t('PAGES.TOPIC.NO_CONFIGURATION', 'Error getting the feed config')}
    >
      {({ subscriptionMode = RAZEnums.SubscriptionMode.Optional }) => (
        <AudienceForm topic={topic} subscriptionMode={subscriptionMode} />
      )}
    </LoadedForm>
  )
}

interface Props {
  topic: Topic
  subscriptionMode: SubscriptionMode
}

const AudienceForm = observer(function AudienceForm({ topic, subscriptionMode }: Props) {
  const { id } = topic
  const [draft] = useState(() =>
    createDraft(readAudience(topic, subscriptionMode), (changed) => saveAudience(id, changed)),
  )
  // It is read again after each change, also after somebody else's.
  useEffect(() => draft.renew(readAudience(topic, draft.saved.subscriptionMode)), [draft, topic])
  const { result: userCount } = useLoaded(countUsers)
  const { model } = draft
  return (
    <PageSection>
      <div className={`${widerStack} ${form}`}>
        <RadioGroup
          label={t('PAGES.TOPIC.FOR_WHOM', 'Who can read it?')}
          options={[
            { value: 'none', label: t('PAGES.TOPIC.NOBODY', 'Nobody yet') },
            {
              value: 'all',
              label: t('PUBLISHING.TARGETS.ALL_USERS', 'All users'),
              hint: userCount === undefined ? undefined : itemCount(userCount, 'user'),
            },
            { value: 'specific', label: t('PAGES.TOPIC.SPECIFIC', 'Certain people, groups and locations') },
          ]}
          value={model.reach}
          onChange={(reach) => change(model, { reach })}
        />
        {model.reach === 'specific' && (
          <UserTagsInput
            label={t('PAGES.TOPIC.WHO_EXACTLY', 'Who exactly?')}
            options={{ searchType: 'user,usergroup,network' }}
            model={model.targets}
            onChange={(targets) => change(model, { targets })}
          />
        )}
        <PublishingFollowDropdown
          value={model.subscriptionMode}
          onChange={(mode) => change(model, { subscriptionMode: mode })}
        />
      </div>
      <DraftSaveBar draft={draft} isDisabled={!isAudienceComplete(model)} />
    </PageSection>
  )
})

const countUsers = () =>
  userService
    .getUserDirectories(criteriaHelper.withFilters({ limit: 0 }, { type: RAZEnums.UserDirectoryType.User }))
    .map(({ size }) => size)
