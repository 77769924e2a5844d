import type { CollabChat, CollabProvider } from '~/data/chats/chat'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { t } from '~/platform/texts/texts'

type Named = Pick<CollabChat, 'name' | 'providerType'>

/** Some have no name of their own, and are called like their tool. */
export const titleOfChat = ({ name, providerType }: Named): string => nameOrTool(name, providerType)
export const titleOfAccount = ({ name, type }: Pick<CollabProvider, 'name' | 'type'>): string => nameOrTool(name, type)

const nameOrTool = (name: string | undefined, tool: string): string =>
  name?.trim() ||
  collabProviderService.getSupportedProvider(tool)?.name ||
  t('COMMON.LABELS.NAMELESS', 'Without a name')
