import { channelService } from '~/data/channels/channel-service'
import type { SubscriptionMode } from '~/data/feeds/feed-configuration'
import { noCategory, type Topic, type TopicChanges, type TopicTarget } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { keyOfTopicTarget } from '~/data/feeds/topic-audience'
import { isForEverybody } from '~/data/feeds/topic-tags'
import { resourceTagType } from '~/data/publishing/labels'
import type { Draft } from '~/parts/editing/draft'
import { byItem } from '~/platform/changes'
import { PagesEnums } from '~/platform/enums/pages-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { isRefusal } from '~/platform/requests/request-service'
import { byLanguage } from '~/platform/texts/written-texts'
import type { Texts } from '../space-texts'
import { useTopicDraft } from './use-topic-draft'

export interface GeneralForm extends Texts {
  /** A "Public" topic is for everybody, whoever its targets are. */
  privacyType: 'Public' | 'Private'
  /** All for whom it is by name: also members, and those whom nobody may take out. */
  publishingTargets: TopicTarget[]
  tags: string[]
  subscriptionMode: SubscriptionMode
  networkId?: string
  category: { id: string; name: string } | null
}

const { Optional } = RAZEnums.SubscriptionMode
const { User } = PagesEnums.TargetType

export const useTopicGeneralForm = (topic: Topic): Draft<GeneralForm> =>
  useTopicDraft<GeneralForm>(topic, {
    read: readTopicForm,
    write: (changed) => writeTopicForm(topic.id, changed),
    joins: {
      variations: byLanguage,
      publishingTargets: byItem<TopicTarget>(keyOfTopicTarget),
      tags: byItem<string>(String),
    },
  })

function readTopicForm({ publishingTargets, subscriptionMode, category, ...topic }: Topic): GeneralForm {
  const { name, description = '', variations, privacyType, tags, networkId } = topic
  return {
    name,
    description,
    variations,
    privacyType: privacyType === 'Public' || publishingTargets.some(isForEverybody) ? 'Public' : 'Private',
    publishingTargets: publishingTargets.filter((target) => !isForEverybody(target)),
    tags,
    subscriptionMode: subscriptionMode === 'Undefined' ? Optional : (subscriptionMode ?? Optional),
    networkId,
    category: category ? { id: category.id, name: category.name } : null,
  }
}

async function writeTopicForm(topicId: string, changed: Partial<GeneralForm>): Promise<TopicChanges> {
  const { category, ...changes } = changed
  return {
    ...changes,
    ...('category' in changed && { categoryId: category?.id ?? noCategory }),
    ...(changes.privacyType === 'Private' && { publishingTargets: await findAudience(topicId, changes) }),
  }
}

/** Whoever works on a topic still reads it once it is no longer for everybody. */
async function findAudience(topicId: string, { publishingTargets }: Partial<GeneralForm>): Promise<TopicTarget[]> {
  const [current, { items: permissions }] = await Promise.all([
    publishingTargets ?? topicApiService.getTopic(topicId).map((topic) => readTopicForm(topic).publishingTargets),
    channelService.getChannelPermissions(topicId).catch((failure: unknown) => {
      // Not everybody who edits a topic may know who else does.
      if (isRefusal(failure)) return { items: [] }
      throw failure
    }),
  ])
  const authors = permissions
    .filter(({ entitledTo, readOnly }) => resourceTagType(entitledTo) === 'user' && !readOnly)
    .map(({ entitledToId, name }) => ({ targetId: String(entitledToId), targetType: User, name }))
  const everyone = new Map([...authors, ...current].map((target) => [keyOfTopicTarget(target), target]))
  return [...everyone.values()]
}
