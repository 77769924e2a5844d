import type { Channel } from '~/data/channels/channel'
import { communityApiService } from '~/data/feeds/community-api-service'
import type { Topic, TopicChanges } from '~/data/feeds/topic'
import { topicApiService } from '~/data/feeds/topic-api-service'
import { pageEvents } from '~/data/pages/page-events'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { FeedEnums } from '~/platform/enums/feed-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { tellFailure } from '~/platform/requests/tell-outcome'
import type { Task } from '~/platform/requests/task'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { communityRules } from './community-rules'
import type { FeedIcon, FeedIconOptions, NewSpace, SpaceOptions } from './space'

const { Community, Topic: TopicType } = FeedEnums.FeedSubType
const { TopicDelete, TopicUpdate } = ConsoleEventEnums.Pages

/** A topic or a community, as the directory of channels lists it. */
export type Space = Pick<Channel, 'id' | 'name'> & { type: string; permission?: string }

/** What people do with topics and communities. Its events are those of `pagesHelper`. */
export const spacesHelper = {
  ...communityRules,

  /** Like all of these, it rejects without a reason when people leave the dialog. */
  openCreateSpaceModal: (options: SpaceOptions = {}): Promise<NewSpace> =>
    modalService.openCustom({ component: 'spacesCreateModal', size: 'md', resolve: { options } }),
  openEditTopicModal: (topicId: string, initialActiveTab?: string) =>
    modalService.openCustom({
      component: 'spacesEditTopicModal',
      size: 'edit-community',
      resolve: { topicId, initialActiveTab },
    }),
  openEditCommunityModal: (communityId: string, initialActiveTab?: string) =>
    modalService.openCustom({
      component: 'spacesEditCommunityModal',
      size: 'edit-community',
      resolve: { communityId, initialActiveTab },
    }),
  openSpacesIconPicker: (options: FeedIconOptions = {}): Promise<FeedIcon> =>
    modalService.openCustom({ component: 'feedIconPickerModal', size: 'feed-icon-picker', resolve: { options } }),

  /** Null for people who can only read it. */
  getSpacesContextMenu(space: Space) {
    if (!permissionHelper.canDelete(space.permission)) return null
    return [
      { value: 'goto' as const, label: t('COMMON.ACTIONS.PREVIEW', 'Preview'), icon: 'icon-eye-enabled' },
      { value: 'edit' as const, label: t('COMMON.ACTIONS.EDIT', 'Edit'), icon: 'icon-edit' },
      { value: 'delete' as const, label: t('COMMON.ACTIONS.DELETE', 'Delete'), icon: 'icon-trash', isNegative: true },
    ]
  },

  /** How employees see it. */
  openSpace: ({ id, type }: Space): unknown =>
    routerService.navigate(type === Community ? 'browse.community' : 'browse.topic', { id }),

  /** For those who can’t change it, the same as `openSpace`. */
  async openEditor(space: Space): Promise<void> {
    const { id, type, permission } = space
    if (!permissionHelper.canDelete(permission)) {
      spacesHelper.openSpace(space)
      return
    }
    const open = type === TopicType ? spacesHelper.openEditTopicModal : spacesHelper.openEditCommunityModal
    // Whatever is saved there says so itself.
    await open(id).catch(() => undefined)
  },

  /** Asks first. False when people think better of it. When it fails they are told, and it rejects. */
  async deleteSpace({ id, name, type }: Space): Promise<boolean> {
    const isTopic = type === TopicType
    if (!isTopic && type !== Community) throw new Error('Only topics and communities are spaces.')
    const isSure = await modalService.confirm({
      title: isTopic
        ? t('SPACES.DELETE.TOPIC_TITLE', 'Delete Topic?')
        : t('SPACES.DELETE.COMMUNITY_TITLE', 'Delete Community?'),
      content: isTopic
        ? t('SPACES.DELETE.TOPIC', 'You are about to delete the ‘{{name}}’ topic. Do you wish to proceed?', {
            name: escapeHtml(name),
          })
        : t('SPACES.DELETE.COMMUNITY', 'You are about to delete the ‘{{name}}’ community. Do you wish to proceed?', {
            name: escapeHtml(name),
          }),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    })
    if (!isSure) return false
    await spacesHelper.deleteForGood({ id, type })
    return true
  },

  /** The same for whoever has asked already. */
  async deleteForGood({ id, type }: Pick<Space, 'id' | 'type'>): Promise<void> {
    const isTopic = type === TopicType
    try {
      await (isTopic ? topicApiService.deleteTopic(id) : communityApiService.deleteCommunity(id))
    } catch (failure) {
      tellFailure(
        failure,
        isTopic
          ? t('SPACES.ERRORS.TOPIC_NOT_DELETED', 'Error deleting the topic. Please try again.')
          : t('SPACES.ERRORS.COMMUNITY_NOT_DELETED', 'Error deleting the community. Please try again.'),
      )
      throw failure
    }
    announce(TopicDelete, id)
  },

  patchSpace: (topicId: string, changes: TopicChanges): Task<Topic> =>
    topicApiService.patchTopic(topicId, changes).map((topic) => {
      announce(TopicUpdate, topicId)
      return topic
    }),
}

const announce = (type: typeof TopicDelete | typeof TopicUpdate, id: string): void =>
  pageEvents.fireEvent({ type, state: 'success', items: [{ id }] })
