import { observer } from 'mobx-react-lite'
import type { TopicTarget } from '~/data/feeds/topic'
import { tagOfTopicTarget, topicTargetOfTag } from '~/data/feeds/topic-tags'
import { RadioGroup } from '~/kit/fields/radio-group'
import { PageSection } from '~/kit/layout/page-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import { CategoryField } from '~/parts/feeds/create/space-fields'
import { BrowseContentTagsAutocomplete } from '~/parts/library/tags/content-tags-autocomplete'
import { NetworkPickerInput } from '~/parts/locations/network-picker-input'
import { PublishingFollowDropdown } from '~/parts/publishing/employee-app/publishing-follow-dropdown'
import { UserTagsInput } from '~/parts/targets/user-tags-input'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { SpaceTexts } from '../space-texts'
import { useTopicGeneralForm } from './use-topic-general-form'
import type { TopicTabProps } from './topic-tabs'

/** What a topic is called, whom it is for, and under what it is found. */
const TopicGeneral = observer(function TopicGeneral({ topic }: TopicTabProps) {
  const draft = useTopicGeneralForm(topic)
  const { model } = draft
  const groups = model.publishingTargets.filter(isChosenHere)
  return (
    <PageSection>
      <div className={`${widerStack} ${form}`}>
        <SpaceTexts
          draft={draft}
          source={{ serviceName: 'topicfeed', entityName: 'Topic', entityReference: topic.id }}
        />
        <RadioGroup
          label={t('SPACES.CREATE.FOR_WHOM', 'Who can read it')}
          options={[
            { value: 'Public', label: t('SPACES.CREATE.EVERYBODY', 'Everybody') },
            {
              value: 'Private',
              label: t('SPACES.CREATE.CHOSEN', 'Only those for whom it is published'),
              hint: t('EMPLOYEEAPP.TOPIC_PAGE.LABELS.PRIVATE_HINT', 'Its members, and the groups and locations below.'),
            },
          ]}
          value={model.privacyType}
          onChange={(privacyType) => change(model, { privacyType })}
        />
        {model.privacyType === 'Private' && (
          <UserTagsInput
            label={t('EMPLOYEEAPP.TOPIC_PAGE.LABELS.GROUPS', 'Groups and locations')}
            options={{ searchType: 'usergroup,network' }}
            model={groups.flatMap((target) => tagOfTopicTarget(target) ?? [])}
            onChange={(tags) =>
              change(model, {
                publishingTargets: [
                  ...model.publishingTargets.filter((target) => !isChosenHere(target)),
                  ...tags.flatMap((tag) => topicTargetOfTag(tag) ?? []),
                ],
              })
            }
          />
        )}
        <PublishingFollowDropdown
          value={model.subscriptionMode}
          onChange={(subscriptionMode) => change(model, { subscriptionMode })}
        />
        <BrowseContentTagsAutocomplete
          label={t('COMMON.LABELS.TAGS', 'Tags')}
          tags={model.tags}
          onChange={(tags) => change(model, { tags })}
        />
        <CategoryField
          category={model.category}
          onChange={(chosen) =>
            change(model, { category: chosen?.id ? { id: chosen.id, name: chosen.name ?? '' } : null })
          }
        />
        <NetworkPickerInput
          allowEmptyValue
          label={t('COMMON.LABELS.LOCATION', 'Location')}
          network={{ id: model.networkId }}
          onChange={({ network }) => change(model, { networkId: network?.id ?? '' })}
        />
      </div>
      <DraftSaveBar draft={draft} isDisabled={!model.name.trim()} />
    </PageSection>
  )
})
export default TopicGeneral

/** Members have a tab of their own, and some nobody may take out. */
const isChosenHere = (target: TopicTarget): boolean =>
  !target.isReadOnly && target.targetType !== PagesEnums.TargetType.User && tagOfTopicTarget(target) !== undefined
