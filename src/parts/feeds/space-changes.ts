import type { CommunityChanges } from '~/data/feeds/community'
import type { TopicChanges, TopicSettings } from '~/data/feeds/topic'
import { pageEvents } from '~/data/pages/page-events'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { sendPatiently } from '~/platform/requests/repeated-requests'
import { socialSettings } from './social-names'

interface Change<Space> {
  /** Under which mounted screens know the topic or the community. */
  queryKey: readonly string[]
  id: string
  changes: TopicChanges | CommunityChanges
  send: () => PromiseLike<Space>
}

/**
 * Changes a topic or a community. Screens that show what is switched on there see it at once, and see how it was when the
 * server refuses.
 */
export async function changeSpace<Space extends { configuration?: TopicSettings }>({
  queryKey,
  id,
  changes: { configuration },
  send,
}: Change<Space>): Promise<Space> {
  // An older answer must not come over the change.
  await ovQueryClient.cancelQueries({ queryKey })
  const before = ovQueryClient.getQueryData<Space>(queryKey)
  if (before?.configuration && configuration) {
    const switched = { ...before.configuration }
    for (const name of socialSettings) {
      const value = configuration[name]
      if (value) switched[name] = { ...switched[name], value }
    }
    ovQueryClient.setQueryData<Space>(queryKey, { ...before, configuration: switched })
  }
  try {
    const space = await sendPatiently(send)
    ovQueryClient.setQueryData<Space>(queryKey, space)
    tellOfSpace(id)
    return space
  } catch (failure) {
    ovQueryClient.setQueryData<Space>(queryKey, before)
    throw failure
  }
}

/** Whatever shows a topic or a community reads it again: lists, its page, and its settings. */
export function tellOfSpace(id: string): void {
  for (const name of ['topic', 'community']) void ovQueryClient.invalidateQueries({ queryKey: [name, id] })
  pageEvents.fireEvent({ type: ConsoleEventEnums.Pages.TopicUpdate, state: 'success', items: [{ id }] })
}
