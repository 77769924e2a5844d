import type { CollabChat, CollabProvider } from '~/data/chats/chat'
import { collabProviderService } from '~/data/chats/collab-provider-service'
import { readableName } from '~/platform/texts/names'

type Named = Pick<CollabChat, 'name' | 'providerType'>

/** Some have no name of their own, and are called like their tool. */
export const titleOfChat = ({ name, providerType }: Named): string => nameOrTool(name, providerType)
export const titleOfAccount = ({ name, type }: Pick<CollabProvider, 'name' | 'type'>): string => nameOrTool(name, type)

const nameOrTool = (name: string | undefined, tool: string): string =>
  readableName(name?.trim() || collabProviderService.getSupportedProvider(tool)?.name)
