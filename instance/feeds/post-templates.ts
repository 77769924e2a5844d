import type { ContentFeedConfiguration, PostTypeConfiguration } from '~/data/feeds/feed-configuration'
import { pictureOf } from '../core/pictures'
import type { Call } from '../core/service'
import { contentFeedConfiguration } from './content-feed-configuration'

type Templates = Pick<ContentFeedConfiguration, 'defaultPostTypeConfigurations'>

/** Which cards are made of posts, with the picture of each template. */
export const showPostTemplates = (call: Call): Templates => ({
  defaultPostTypeConfigurations: contentFeedConfiguration(call.data).defaultPostTypeConfigurations?.map((one) => {
    const template = call.data.cardTemplates.find(one.cardTemplateId ?? undefined)
    return { ...one, cardTemplateIconUrl: template && pictureOf(template, call, 'image-mid')?.url }
  }),
})

/** What is sent says nothing about the other kinds of posts. */
export const joinPostTemplates = (
  kept: PostTypeConfiguration[] = [],
  sent: PostTypeConfiguration[] = [],
): PostTypeConfiguration[] => [
  ...kept.filter(({ postType }) => !sent.some((one) => one.postType === postType)),
  ...sent,
]
