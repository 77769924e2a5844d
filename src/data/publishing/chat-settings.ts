import { RAZEnums } from '~/platform/enums/raz-enums'
import { getOwnZoneName } from '~/platform/time/zones'
import type {
  AppPublishingConfiguration,
  AppPublishingTarget,
  AppPublishingTargetApp,
  ArticleDisplay,
  ChatBlocks,
  ChatContentType,
  ChatLinkTarget,
} from './app-publishing'

/** With the workspace or group that it is in, since many chats share one name. */
export const nameOfChat = ({
  targetName,
  parentTargetName,
}: Pick<AppPublishingTarget, 'targetName' | 'parentTargetName'>): string =>
  parentTargetName ? `${parentTargetName} / ${targetName}` : targetName

/** With its account, where that says more. */
export const nameOfChatApp = ({ displayName, accountName }: Omit<AppPublishingTargetApp, 'id'>): string =>
  accountName && accountName !== displayName ? `${displayName} (${accountName})` : displayName

export const chatContentTypes: readonly ChatContentType[] = ['card', 'image', 'video']

interface Surroundings {
  /** Its pages are only there for organisations that have it. */
  hasEmployeeApp: boolean
  /** A topic or a community: posts have no page elsewhere, as contents may have. */
  hasPosts: boolean
}

export function getLinkTargets({ hasEmployeeApp, hasPosts }: Surroundings): ChatLinkTarget[] {
  if (hasPosts) return ['GoToConnectUrl', 'None']
  return hasEmployeeApp
    ? ['GoToContentReferralOrConnectUrl', 'GoToContentReferralUrl', 'GoToConnectUrl', 'None']
    : ['GoToContentReferralUrl', 'None']
}

/** In these, the picture of a message can't be a link. */
export const canLinkPicture = (appType: string): boolean =>
  !Object.values<string>(RAZEnums.PassportProvider).includes(appType)

/** How a chat begins. */
export function getNewChatSettings(channelName: string | undefined, surroundings: Surroundings) {
  const [linkTarget] = getLinkTargets(surroundings)
  return {
    allowedContentTypes: [...chatContentTypes],
    contentUpdatedAction: 'Update',
    contentDeletedAction: 'Delete',
    channelUnsubscribedAction: 'None',
    timeZone: getOwnZoneName(),
    blocks: {
      bot: { name: channelName },
      headline: { display: 'Show', linkTarget },
      article: { display: 'Abbreviation' },
      thumbnail: { display: 'Show', linkTarget },
      channel: { display: 'Show' },
    },
  } satisfies AppPublishingConfiguration
}

/** The parts of a message that can be left out. */
export type ChatBlock = Exclude<keyof ChatBlocks, 'bot'>
export const chatBlocks: readonly ChatBlock[] = ['headline', 'article', 'thumbnail', 'channel']

/** Puts some parts into the messages and leaves out the others. What was settled about each of them stays. */
export function showBlocks(blocks: ChatBlocks, shown: readonly ChatBlock[], article: ArticleDisplay): ChatBlocks {
  const displayOf = (block: ChatBlock) => (shown.includes(block) ? 'Show' : 'None')
  return {
    ...blocks,
    headline: { ...blocks.headline, display: displayOf('headline') },
    article: { ...blocks.article, display: shown.includes('article') ? article : 'None' },
    thumbnail: { ...blocks.thumbnail, display: displayOf('thumbnail') },
    channel: { ...blocks.channel, display: displayOf('channel') },
  }
}
